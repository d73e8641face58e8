#pragma once

#include "engine/flow/ObservableList.h"
#include "game/app/ReactiveOperation.h"
#include "game/app/values/ControlHintEnum.h"
#include "game/level/hints/TargetPointerModel.h"

namespace Quarro {

// The beginning or the end of a hint.
struct ControlHintChange {
    ControlHintEnum Hint = ControlHintEnum::None;
    bool IsActive = false;

    bool operator==(const ControlHintChange&) const = default;
};

// The hints that a level is showing now. `ControlHintsWindow` and the on-screen buttons show how to steer
// (`ActiveControlHints`). The arrow of `TargetPointerWindow` shows where to go (`Pointer`).
class HintModel {
public:
    // Completes once the player has held both thumbs on the screen for a moment, or at once if he doesn't
    // steer with touch gestures.
    ReactiveOperation<Unit, Unit> HowToHoldTutorialStep;
    // Each hint may be listed only once, so check whether it is there before adding it.
    ObservableList<ControlHintEnum> ActiveControlHints;
    TargetPointerModel Pointer;

    // Sends the hints that are already active, as if they had just begun, and then all changes.
    Stream<ControlHintChange> CreateHintSequence() const;
};

}  // namespace Quarro
