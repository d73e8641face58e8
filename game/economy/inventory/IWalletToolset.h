#pragma once

#include "engine/base/DateTime.h"
#include "engine/flow/Command.h"
#include "game/economy/ReadOnlyCurrencyCollection.h"
#include "game/economy/inventory/ToolsetProvider.h"

#include <vector>

namespace Quarro {

struct LevelRewardContainer;

// The player's wallet: the game reads and changes his balances through it.
class IWalletToolset {
public:
    using Price = std::vector<CurrencyAmount>;
    virtual ~IWalletToolset() = default;

    // Meant to open the shop when the player is short of crystals, but always disabled, so that the shop
    // never opens unasked.
    virtual Command<>& RequestExtraCrystals() = 0;
    virtual const ReadOnlyCurrencyCollection& Currencies() const = 0;
    // When the next unit of energy is due, in UTC. Meaningless while energy is full.
    virtual ReadOnlyProperty<DateTime> NextEnergy() const = 0;
    virtual ReadOnlyProperty<CurrencyLimitedAmount> GetCurrency(CurrencyEnum currency) const = 0;
    // The stars of the current stage. Call this again after a change of stage: the old property stays with
    // the old stage.
    virtual ReadOnlyProperty<CurrencyLimitedAmount> GetStageCurrency() const = 0;

    // Takes the price, and emits once whether it was paid, even to late subscribers. If the player can't pay,
    // the price decides what happens:
    // - Only crystals: emits false at once.
    // - Only energy: offers the player a fixed amount of energy, for crystals or a video.
    // - Other currencies: offers him the missing amounts for crystals.
    // - Crystals mixed with others, or a currency that crystals can't buy: throws `std::invalid_argument`.
    // After an offer, the stream waits for the player's choice. A new request or a change of scene ends the
    // offer, and the stream emits false.
    virtual Stream<bool> ObservableWithdraw(const Price& price) = 0;
    virtual Stream<bool> ObservableWithdraw(const CurrencyAmount& price) = 0;
    // Takes the whole price and returns true, or takes nothing and returns false. A price of 0 can always be
    // paid, a negative one never. In lists, negative amounts are skipped.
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
