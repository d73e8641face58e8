#pragma once

#include "game/audio/AudioEventEnum.h"

#include <vector>

namespace Quarro::AudioFilterUtils {

// Returns the events in a range, in the order of their numbers. Unused in the game: meant for editors in
// which you choose an event.
const std::vector<AudioEventEnum>& GetFiltered(AudioEventFilterEnum filter);

}  // namespace Quarro::AudioFilterUtils
