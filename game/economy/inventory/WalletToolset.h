#pragma once

#include "engine/flow/Disposables.h"
#include "engine/flow/ReplaySubject.h"
#include "game/economy/CurrencyConverterModel.h"
#include "game/economy/inventory/IWalletToolset.h"

namespace Engine {
class Device;
}

namespace Quarro {

class AppModel;
class EnergySettings;
class IStageStars;
class InventoryModel;

class WalletToolset : public IWalletToolset {
public:
    // All arguments must outlive this, and the settings must be loaded.
    WalletToolset(InventoryModel& inventory, const EnergySettings& energySettings,
                  CurrencyConverterModel& converter, AppModel& app, Device& device, const IStageStars& stars);

    Command<>& RequestExtraCrystals() override { return _requestExtraCrystals; }
    const ReadOnlyCurrencyCollection& Currencies() const override { return _currencies; }
    ReadOnlyProperty<DateTime> NextEnergy() const override { return _nextEnergy; }
    ReadOnlyProperty<CurrencyLimitedAmount> GetCurrency(CurrencyEnum currency) const override;
    ReadOnlyProperty<CurrencyLimitedAmount> GetStageCurrency() const override;

    Stream<bool> ObservableWithdraw(const Price& price) override;
    Stream<bool> ObservableWithdraw(const CurrencyAmount& price) override;
    bool Withdraw(const Price& price) override;
    bool Withdraw(const CurrencyAmount& price) override;
    void Add(const std::vector<CurrencyAmount>& amounts, bool withLimit) override;
    void Add(const CurrencyAmount& amount, bool withLimit) override;
    bool Enough(const Price& price) const override;
    bool Enough(const CurrencyAmount& price) const override;
    void AddReward(const LevelRewardContainer& reward) override;

    // Both set a balance. The first keeps the currency's limit, the second replaces that too.
    void SetCurrency(const CurrencyAmount& amount);
    void SetCurrency(const CurrencyLimitedAmount& balance);
    void ResetCurrencies();

    // Carries out the player's choice; null means that he declined.
    void Convert(const CurrencyConverterModel::OptionPointer& option);
    // Adds the energy that has been restored by now.
    void CheckEnergy();

private:
    using Options = std::vector<CurrencyConverterModel::OptionPointer>;

    Property<CurrencyLimitedAmount>& Balance(CurrencyEnum currency) const;
    Options MakeEnergyOptions() const;
    Options MakeMissingAmountOptions(const Price& price) const;
    CurrencyConverterModel::OptionPointer MakeCrystalOption(std::vector<CurrencyAmount> reward,
                                                            const CurrencyAmount& price) const;
    Stream<bool> Offer(const Options& options);
    void WatchVideo(const CurrencyConverterModel::OptionPointer& option);
    void CompletePendingRequest(bool isPaid);

    InventoryModel& _inventory;
    const EnergySettings& _energySettings;
    CurrencyConverterModel& _converter;
    ReadOnlyCurrencyCollection _currencies;
    ReadOnlyProperty<DateTime> _nextEnergy;
    Command<> _requestExtraCrystals{false};
    // The currency of the current stage's stars. `NoCurrency` until a map has been loaded.
    CurrencyEnum _stageCurrency = NoCurrency;
    // The result of the request that is waiting for the player's choice. Null if there is none.
    std::shared_ptr<ReplaySubject<bool>> _pendingResult;
    bool _wasEnergyFull = false;
    Disposables _disposables;
};

}  // namespace Quarro
