#pragma once

#include "engine/base/DateTime.h"
#include "engine/flow/Command.h"
#include "game/economy/ReadOnlyCurrencyCollection.h"
#include "game/economy/inventory/ToolsetProvider.h"

#include <vector>

namespace Quarro {

struct LevelRewardContainer;

// The player's wallet. All balances are read and changed here.
class IWalletToolset {
public:
    using Price = std::vector<CurrencyAmount>;
    virtual ~IWalletToolset() = default;

    // Would open the shop when crystals run short. Always disabled, so that the shop never opens unasked.
    virtual Command<>& RequestExtraCrystals() = 0;
    virtual const ReadOnlyCurrencyCollection& Currencies() const = 0;
    // When the next unit of energy is due, in UTC.
    virtual ReadOnlyProperty<DateTime> NextEnergy() const = 0;
    virtual ReadOnlyProperty<CurrencyLimitedAmount> GetCurrency(CurrencyEnum currency) const = 0;
    // The stars of the current stage.
    virtual ReadOnlyProperty<CurrencyLimitedAmount> GetStageCurrency() const = 0;

    // Takes the price. If the player can't pay, offers him the missing currencies, for crystals or a video,
    // and waits for his choice. For a price in crystals alone, there is no offer. Emits once whether the
    // price was paid, even to late subscribers. If an earlier request is still waiting, it ends unpaid.
    // Throws `std::invalid_argument` if he can't pay a price that mixes crystals with other currencies, or
    // one in a currency that crystals can't buy.
    virtual Stream<bool> ObservableWithdraw(const Price& price) = 0;
    virtual Stream<bool> ObservableWithdraw(const CurrencyAmount& price) = 0;
    // All or nothing. A price of 0 is always paid, a negative one never; lists skip negative amounts.
    virtual bool Withdraw(const Price& price) = 0;
    virtual bool Withdraw(const CurrencyAmount& price) = 0;
    // Ignores amounts below 1. With `withLimit`, stops at the currency's limit.
    virtual void Add(const std::vector<CurrencyAmount>& amounts, bool withLimit) = 0;
    virtual void Add(const CurrencyAmount& amount, bool withLimit) = 0;
    virtual bool Enough(const Price& price) const = 0;
    virtual bool Enough(const CurrencyAmount& price) const = 0;
    // Adds the currencies earned in a level.
    virtual void AddReward(const LevelRewardContainer& reward) = 0;
};

using IWalletToolsetProvider = ToolsetProvider<IWalletToolset>;

}  // namespace Quarro
