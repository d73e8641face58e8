#pragma once

#include "engine/base/EnumNames.h"
#include "game/Namespaces.h"
#include "game/audio/AudioEventEnum.h"

namespace Quarro {

// The sounds of a figure's movements. Its animation clips send them as events with these numbers.
NAMED_ENUM(CharacterAudioEventEnum, None = 0, Step = 1, SlowStep = 2, Jump = 5, Landing = 6, Dig = 7,
           Voice = 8, DownOnTheRope = 9, UpOnTheRope = 10, Death = 11, Sniff = 12, NoDig = 13,
           HardBreath = 14, Growl = 15, HappyJump = 16)

// Returns the matching event for an `AudioDirector`, or `None` if there is none. Also returns `None` for
// `Sniff`, because `PlayerAudioBinder` starts that sound itself.
constexpr AudioEventEnum ToAudioEvent(CharacterAudioEventEnum event) {
    switch (event) {
        case CharacterAudioEventEnum::Step:
            return AudioEventEnum::Step;
        case CharacterAudioEventEnum::Jump:
            return AudioEventEnum::Jump;
        case CharacterAudioEventEnum::Landing:
            return AudioEventEnum::Landing;
        case CharacterAudioEventEnum::Dig:
            return AudioEventEnum::Dig;
        case CharacterAudioEventEnum::Voice:
            return AudioEventEnum::Voice;
        case CharacterAudioEventEnum::DownOnTheRope:
            return AudioEventEnum::DownOnTheRope;
        case CharacterAudioEventEnum::UpOnTheRope:
            return AudioEventEnum::UpOnTheRope;
        case CharacterAudioEventEnum::Death:
            return AudioEventEnum::Death;
        case CharacterAudioEventEnum::NoDig:
            return AudioEventEnum::NoDig;
        case CharacterAudioEventEnum::HappyJump:
            return AudioEventEnum::HappyJump;
        default:
            return AudioEventEnum::None;
    }
}

}  // namespace Quarro
