#pragma once

#include "engine/base/EnumNames.h"
#include "game/Namespaces.h"

#include <string>

namespace Corvane::Ads {

NAMED_ENUM(RewardedVideoResultEnum, Success = 0, Cancelled = 1, Error = 2)

// How a rewarded video ended. Only a success earns anything.
struct RewardedVideoResult {
    RewardedVideoResultEnum Result = RewardedVideoResultEnum::Error;
    // Why the video couldn't be shown.
    std::string Error;
    // The reward as configured at the ad service. The game ignores it and decides for itself what to give.
    std::string Currency;
    int Amount = 0;
};

}  // namespace Corvane::Ads
