#pragma once

#include "engine/scene/ComponentType.h"
#include "engine/scene/SceneEvent.h"
#include "game/story/cutscenes/timeline/ClickDetector.h"

namespace Quarro {

class InputModel;
class UIManagerModel;

// Invokes `OnPress` on any menu input, such as Ok or an arrow key, while no window is open. If
// `_clickDetector` is set, touching the scene invokes `OnPress`, too.
class PressDetector : public ComponentOf<PressDetector> {
public:
    static void Describe(Description<PressDetector>& fields);
    void Construct(const InputModel& input, const UIManagerModel& windows);

    SceneEvent OnPress;

    void OnEnabled() override;

private:
    Ref<ClickDetector> _clickDetector;
    const InputModel* _input = nullptr;
    const UIManagerModel* _windows = nullptr;
};

}  // namespace Quarro
