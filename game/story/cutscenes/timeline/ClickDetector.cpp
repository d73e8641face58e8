/*
 * Checks the touches in every frame and emits `OnClick` at most once per frame, however many
 * fingers land in it.
 */
#include "game/story/cutscenes/timeline/ClickDetector.h"

#include "engine/input/InputState.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/World.h"
#include "engine/ui/UiSystem.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(ClickDetector);

void ClickDetector::OnFrame() {
    auto& ui = GetWorld().System<UiSystem>();
    bool isClicked =
        std::ranges::any_of(GetWorld().System<InputState>().Touches(), [&](const FingerTouch& touch) {
            // Only the beginning of a touch counts, so a finger that stays down isn't reported
            // again.
            return touch.Phase == FingerPhase::Began && !ui.GraphicAt(touch.Position);
        });
    if (isClicked) OnClick.Next();
}

}  // namespace Quarro
