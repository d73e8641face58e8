#pragma once

#include "engine/base/EnumNames.h"
#include "engine/flow/Task.h"

#include <string>

namespace Engine {

NAMED_ENUM(RatingAnswer, Rated, GaveFeedback, Refused, Postponed)

// The texts that the player reads, already in his language.
struct RatingTexts {
    std::string Title;
    std::string Message;
    std::string MessageAfterHighRating;
    std::string MessageAfterLowRating;
    std::string Cancel;
    std::string Refuse;
    std::string Postpone;
    std::string Rate;
    std::string GiveFeedback;
};

// The store's own way to ask players what they think of the game. It has its own rules for when it may ask.
class StoreRating {
public:
    virtual ~StoreRating() = default;

    virtual bool CanAsk() const = 0;
    virtual Task<RatingAnswer> Ask(RatingTexts texts) = 0;
    // Stops all rating requests in this run, including those that the store makes by itself.
    virtual void Disable() = 0;
};

}  // namespace Engine
