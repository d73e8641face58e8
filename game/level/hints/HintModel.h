#pragma once

#include "engine/flow/ObservableList.h"
#include "game/app/ReactiveOperation.h"
#include "game/app/values/ControlHintEnum.h"
#include "game/level/hints/TargetPointerModel.h"

namespace Quarro {

// A hint that begins or ends.
struct ControlHintChange {
    ControlHintEnum Hint = ControlHintEnum::None;
    bool IsActive = false;

    bool operator==(const ControlHintChange&) const = default;
};

// What a level is teaching right now. Its triggers write here; the hints' window, the on-screen buttons and
// the arrow follow.
class HintModel {
public:
    // Answered when the player has held both thumbs on the screen for a moment, or doesn't need to.
    ReactiveOperation<Unit, Unit> HowToHoldTutorialStep;
    // Each at most once: check whether a hint is there before adding it.
    ObservableList<ControlHintEnum> ActiveControlHints;
    TargetPointerModel Pointer;

    // First sends the hints that are already active, as if they began now, then all changes.
    Stream<ControlHintChange> CreateHintSequence() const;
};

}  // namespace Quarro
