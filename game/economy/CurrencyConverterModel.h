#pragma once

#include "engine/base/EnumNames.h"
#include "engine/flow/Command.h"
#include "engine/flow/ObservableList.h"
#include "game/app/values/CurrencyAmount.h"

#include <memory>
#include <vector>

namespace Quarro {

// How the player pays for an offer: with crystals, or by watching a video.
NAMED_ENUM(OptionTypeEnum, DirectConvert = 0, Ads = 1)

// The offers made to a player who can't pay a price. The wallet creates them, and `ConversionPopup` shows
// them and returns his choice. App-wide.
class CurrencyConverterModel {
public:
    struct Option {
        Option(OptionTypeEnum type, std::vector<CurrencyAmount> reward, CurrencyAmount price)
            : Type(type), Reward(std::move(reward)), Price(price) {}

        const OptionTypeEnum Type;
        // What the player gets.
        const std::vector<CurrencyAmount> Reward;
        // What he pays for it.
        const CurrencyAmount Price;
        Property<bool> Enabled{true};
    };
    using OptionPointer = std::shared_ptr<Option>;

    void SetRequested(const std::vector<CurrencyAmount>& price) { OriginalPrice = price; }
    void SetRequested(const CurrencyAmount& price) { OriginalPrice = {price}; }

    // True while an offer waits for the player.
    Property<bool> RequestActive{false};
    // The price the player is trying to pay.
    std::vector<CurrencyAmount> OriginalPrice;
    ObservableList<OptionPointer> ConversionOptions;
    // Executed with the player's choice, or with null if he declines.
    Command<OptionPointer> SelectOption;
};

}  // namespace Quarro
