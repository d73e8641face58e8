/*
 * Builds a text report in each frame from the current touches. Each reported finger has a slot,
 * which is overwritten while that finger is among the touches and otherwise keeps its last data;
 * green and red tell the two cases apart. The heading counts all touches, even those without a
 * slot.
 */
#include "game/ui/debug/TouchInfoPanel.h"

#include "engine/data/Describe.h"
#include "engine/input/InputState.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/World.h"

#include <algorithm>
#include <cmath>

namespace Quarro {

REGISTER_COMPONENT(TouchInfoPanel);

void TouchInfoPanel::Describe(Description<TouchInfoPanel>& fields) {
    fields.Add("TouchCount", &TouchInfoPanel::_touchCount)
        .Require("TouchInfoText", &TouchInfoPanel::_touchInfoText);
}

void TouchInfoPanel::OnCreated() {
    FingerTouch endedTouch;
    endedTouch.Phase = FingerPhase::Ended;
    // Slots start as ended touches, so a finger that hasn't touched yet is reported as ended. A
    // negative count gives no slots.
    _touchState.assign(static_cast<std::size_t>(std::max(0, _touchCount)), endedTouch);
}

void TouchInfoPanel::OnFrame() {
    const auto& touches = GetWorld().System<InputState>().Touches();
    _report = "Touches: " + std::to_string(touches.size()) + "\n";
    for (std::size_t i = 0; i < _touchState.size(); ++i) {
        // Slot `i` belongs to the finger with index `i`, whatever the order of the touches.
        auto found = std::ranges::find(touches, static_cast<int>(i), &FingerTouch::FingerIndex);
        if (found != touches.end()) _touchState[i] = *found;
        const FingerTouch& touch = _touchState[i];
        _report += std::string("<color=") + (found != touches.end() ? "green" : "red") + ">" +
                   std::to_string(i) + ":</color> " + EnumText(touch.Phase) + ", (" +
                   std::to_string(std::lround(touch.Position.X)) + ", " +
                   std::to_string(std::lround(touch.Position.Y)) + ")\n";
    }
    _touchInfoText->SetText(_report);
}

}  // namespace Quarro
