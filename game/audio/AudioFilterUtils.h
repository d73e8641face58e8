#pragma once

#include "game/audio/AudioEventEnum.h"

#include <vector>

namespace Quarro::AudioFilterUtils {

// The events that an editor offers to choose from, in the order of their numbers.
const std::vector<AudioEventEnum>& GetFiltered(AudioEventFilterEnum filter);

}  // namespace Quarro::AudioFilterUtils
