#pragma once

#include "engine/flow/Task.h"
#include "game/Namespaces.h"

namespace Quarro::Ads {

// Shows a rewarded video. Answers whether the player has earned what it was for; no if there is none now.
Task<bool> WatchRewardedVideo();

}  // namespace Quarro::Ads
