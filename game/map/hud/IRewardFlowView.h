#pragma once

#include "engine/base/Vector2.h"
#include "game/app/values/CurrencyAmount.h"

#include <vector>

namespace Quarro {

// Shows a reward at the place where the player gets it. Adding it to his wallet is up to the caller.
class IRewardFlowView {
public:
    virtual ~IRewardFlowView() = default;
    virtual void Execute(const std::vector<CurrencyAmount>& currencies, Vector2 worldPoint) = 0;
};

}  // namespace Quarro
