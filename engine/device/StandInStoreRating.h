#pragma once

#include "engine/base/Log.h"
#include "engine/device/StoreRating.h"
#include "engine/flow/Clocks.h"

namespace Engine {

// Stands in for the store on a machine without one: logs the request, and answers that the player has
// postponed it.
class StandInStoreRating : public StoreRating {
public:
    bool CanAsk() const override { return !_isDisabled; }
    Task<RatingAnswer> Ask(RatingTexts texts) override {
        co_await Yield();
        Log::Info("a store would ask now: " + texts.Title);
        co_return RatingAnswer::Postponed;
    }
    void Disable() override { _isDisabled = true; }

private:
    bool _isDisabled = false;
};

}  // namespace Engine
