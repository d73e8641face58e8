#pragma once

#include "game/level/hints/TargetPointerModel.h"
#include "game/story/triggers/TriggerMechanicsObject.h"

namespace Quarro {

class HintModel;

// Shows an on-screen arrow that points at `PointerTarget`. The arrow appears when Pelko enters `Trigger` and
// disappears when he reaches `HideTrigger`.
class PointerMechanicsObject : public ComponentOf<PointerMechanicsObject, TriggerMechanicsObject> {
public:
    static void Describe(Description<PointerMechanicsObject>& fields);
    void Construct(HintModel& hints);

    Ref<InteractiveZone> HideTrigger;
    Ref<SceneObject> PointerTarget;

    void ShowPointer();
    void HidePointer();

protected:
    void AddParametersBeforePriority() override;
    void OnTriggered() override { ShowPointer(); }
    void ConfigureInternal() override;
    std::vector<ObjectCell> RecalculateCellsInternal() const override;

private:
    const PointObjectParameter* _target = nullptr;
    TargetPointerModel::ControlToken _pointerControl;
};

}  // namespace Quarro
