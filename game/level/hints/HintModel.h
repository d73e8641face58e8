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

// What a level teaches just now. Its triggers write here; the hints' window, the buttons on the screen and
// the arrow follow.
class HintModel {
public:
    // Answered when the player has held both thumbs on the screen for a moment, or need not.
    ReactiveOperation<Unit, Unit> HowToHoldTutorialStep;
    // Each at most once: who adds one looks whether it is there.
    ObservableList<ControlHintEnum> ActiveControlHints;
    TargetPointerModel Pointer;

    // Tells those that are active now as beginning, then all changes.
    Stream<ControlHintChange> CreateHintSequence() const;
};

}  // namespace Quarro
