#pragma once

#include "engine/flow/Task.h"
#include "game/Namespaces.h"

namespace Quarro::Ads {

// Shows a rewarded video. Returns whether the player has earned the reward; false if no video is ready. Never
// finishes if another video is shown before this one's result arrives.
Task<bool> WatchRewardedVideo();

}  // namespace Quarro::Ads
