#pragma once

#include "engine/scene/ComponentType.h"
#include "engine/scene/SceneEvent.h"
#include "game/story/cutscenes/timeline/ClickDetector.h"

namespace Quarro {

class InputModel;
class UIManagerModel;

// Reports presses on keyboards, gamepads and remotes while no window is open, and touches if it has a
// `ClickDetector`.
class PressDetector : public ComponentOf<PressDetector> {
public:
    static void Describe(Description<PressDetector>& fields);
    void Construct(const InputModel& input, const UIManagerModel& windows);

    SceneEvent OnPress;

    void OnEnabled() override;

private:
    Ref<ClickDetector> _clicks;
    const InputModel* _input = nullptr;
    const UIManagerModel* _windows = nullptr;
};

}  // namespace Quarro
