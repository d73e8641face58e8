#pragma once

#include "engine/base/EnumNames.h"
#include "engine/flow/Command.h"
#include "engine/flow/ObservableList.h"
#include "game/app/values/CurrencyAmount.h"

#include <memory>
#include <vector>

namespace Quarro {

NAMED_ENUM(OptionTypeEnum, DirectConvert = 0, Ads = 1)

// What the player is offered when he can't pay. The wallet fills it; a window shows it and hands back his
// choice. App-wide.
class CurrencyConverterModel {
public:
    struct Option {
        Option(OptionTypeEnum type, std::vector<CurrencyAmount> reward, CurrencyAmount price)
            : Type(type), Reward(std::move(reward)), Price(price) {}

        const OptionTypeEnum Type;
        // What he gets, and what it costs him.
        const std::vector<CurrencyAmount> Reward;
        const CurrencyAmount Price;
        Property<bool> Enabled{true};
    };
    using OptionPointer = std::shared_ptr<Option>;

    void SetRequested(const std::vector<CurrencyAmount>& price) { OriginalPrice = price; }
    void SetRequested(const CurrencyAmount& price) { OriginalPrice = {price}; }

    // An offer waits for the player.
    Property<bool> RequestActive{false};
    // What he wants to pay.
    std::vector<CurrencyAmount> OriginalPrice;
    ObservableList<OptionPointer> ConversionOptions;
    // None if he wants nothing of it.
    Command<OptionPointer> SelectOption;
};

}  // namespace Quarro
