#pragma once

#include "engine/base/DateTime.h"
#include "engine/flow/Command.h"
#include "game/economy/ReadOnlyCurrencyCollection.h"
#include "game/economy/inventory/ToolsetProvider.h"

#include <vector>

namespace Quarro {

struct LevelRewardContainer;

// Pays and earns the player's currencies. All balances are read and changed here.
class IWalletToolset {
public:
    using Price = std::vector<CurrencyAmount>;
    virtual ~IWalletToolset() = default;

    // The player lacks crystals. It can't be executed: nothing opens the shop unasked.
    virtual Command<>& RequestExtraCrystals() = 0;
    virtual const ReadOnlyCurrencyCollection& Currencies() const = 0;
    // When the next unit of energy is due, in UTC.
    virtual ReadOnlyProperty<DateTime> NextEnergy() const = 0;
    virtual ReadOnlyProperty<CurrencyLimitedAmount> GetCurrency(CurrencyEnum currency) const = 0;
    // The stars of the stage that is played.
    virtual ReadOnlyProperty<CurrencyLimitedAmount> GetStageCurrency() const = 0;

    // Takes the price. If the player can't pay, offers him what he lacks, for crystals or for a video, and
    // waits for his choice. Tells once whether it was paid, also to who subscribes later. A new request
    // refuses the one that still waits. Throws `std::invalid_argument` if there is no way to offer it.
    virtual Stream<bool> ObservableWithdraw(const Price& price) = 0;
    virtual Stream<bool> ObservableWithdraw(const CurrencyAmount& price) = 0;
    // All of it or nothing. A price of 0 is always paid, a negative one never.
    virtual bool Withdraw(const Price& price) = 0;
    virtual bool Withdraw(const CurrencyAmount& price) = 0;
    // Nothing below 1 is added.
    virtual void Add(const std::vector<CurrencyAmount>& amounts, bool withLimit) = 0;
    virtual void Add(const CurrencyAmount& amount, bool withLimit) = 0;
    virtual bool Enough(const Price& price) const = 0;
    virtual bool Enough(const CurrencyAmount& price) const = 0;
    // The currencies that a level gave.
    virtual void AddReward(const LevelRewardContainer& reward) = 0;
};

using IWalletToolsetProvider = ToolsetProvider<IWalletToolset>;

}  // namespace Quarro
