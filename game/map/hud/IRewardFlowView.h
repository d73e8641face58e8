#pragma once

#include "engine/base/Vector2.h"
#include "game/app/values/CurrencyAmount.h"

#include <vector>

namespace Quarro {

// Shows what the player gets, where he gets it. Paying it is the matter of others.
class IRewardFlowView {
public:
    virtual ~IRewardFlowView() = default;
    virtual void Execute(const std::vector<CurrencyAmount>& currencies, Vector2 worldPoint) = 0;
};

}  // namespace Quarro
