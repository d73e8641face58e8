#pragma once

#include "game/audio/AudioEventEnum.h"

#include <vector>

namespace Quarro::AudioFilterUtils {

// Returns the events in a range, in the order of their numbers. For editors that let you choose one.
const std::vector<AudioEventEnum>& GetFiltered(AudioEventFilterEnum filter);

}  // namespace Quarro::AudioFilterUtils
