/*
 * Pays prices out of the inventory's balances, offers to make up a shortfall, and restores energy
 * over time. `ObservableWithdraw` either answers at once or publishes options through the
 * converter and keeps one pending result. The player's choice comes back to `Convert`, which
 * grants the reward, tries the original price again and completes that result. Separately, a timer
 * and the return from a pause both call `CheckEnergy`, and the star streams overwrite the star
 * balances.
 */
#include "game/economy/inventory/WalletToolset.h"

#include "engine/device/Device.h"
#include "engine/flow/Operators.h"
#include "game/app/AppModel.h"
#include "game/app/StreamOperators.h"
#include "game/app/values/CurrencyEnum.h"
#include "game/content/items/StageItem.h"
#include "game/economy/EnergySettings.h"
#include "game/economy/FormulaDatabase.h"
#include "game/economy/LevelRewardContainer.h"
#include "game/economy/inventory/IStageStars.h"
#include "game/economy/inventory/InventoryModel.h"
#include "game/services/ads/AdsProxy.h"
#include "game/services/analytics/AnalyticsEvent.h"

#include <algorithm>
#include <limits>

namespace Quarro {

namespace {

// Only decides how soon a due unit shows up. How many are due follows from the clock, in
// `CheckEnergy`.
constexpr double EnergyCheckIntervalSeconds = 1;

Stream<bool> ImmediateResult(bool isPaid) {
    // A `ReplaySubject` keeps the answer for a caller who can subscribe only after this returns.
    ReplaySubject<bool> answer;
    answer.Next(isPaid);
    answer.Complete();
    return answer;
}

}  // namespace

WalletToolset::WalletToolset(InventoryModel& inventory, const EnergySettings& energySettings,
                             CurrencyConverterModel& converter, AppModel& app, Device& device,
                             const IStageStars& stars)
    : _inventory(inventory),
      _energySettings(energySettings),
      _converter(converter),
      _currencies(inventory.CurrenciesDict),
      _nextEnergy(inventory.LastEnergy |
                  Select([period = TimeSpan::Seconds(energySettings.EnergyRestorePeriod)](
                             const DateTime& last) { return last + period; }) |
                  ToProperty(DateTime())) {
    converter.SelectOption
        .Subscribe([this](const CurrencyConverterModel::OptionPointer& option) { Convert(option); })
        .AddTo(_disposables);
    // The window that shows the offer is destroyed with its scene, so the player could no longer answer.
    app.OnBeforeSceneChange.Subscribe([this] { CompletePendingRequest(false); }).AddTo(_disposables);
    Interval(EnergyCheckIntervalSeconds, TimeKind::Real)
        .Subscribe([this] { CheckEnergy(); })
        .AddTo(_disposables);
    (device.IsPaused() | Skip(1) | Where([](bool isPaused) { return !isPaused; }))
        .Subscribe([this] { CheckEnergy(); })
        .AddTo(_disposables);
    stars.StarsOfOtherMaps()
        .Subscribe([this](const std::vector<CurrencyLimitedAmount>& balances) {
            for (const CurrencyLimitedAmount& balance : balances) SetCurrency(balance);
        })
        .AddTo(_disposables);
    stars.Stars()
        .Subscribe([this](const CurrencyLimitedAmount& balance) {
            // Set first, so that an observer of the balance who calls `GetStageCurrency` gets the
            // new stage's currency.
            _stageCurrency = balance.Currency;
            SetCurrency(balance);
        })
        .AddTo(_disposables);
}

Property<CurrencyLimitedAmount>& WalletToolset::Balance(CurrencyEnum currency) const {
    // `InventoryModel::Validate` must have filled the map: for a currency without an entry, `at`
    // throws `std::out_of_range`.
    return _inventory.CurrenciesDict.at(currency);
}

ReadOnlyProperty<CurrencyLimitedAmount> WalletToolset::GetCurrency(CurrencyEnum currency) const {
    return Balance(currency);
}
ReadOnlyProperty<CurrencyLimitedAmount> WalletToolset::GetStageCurrency() const {
    return Balance(_stageCurrency);
}

bool WalletToolset::Enough(const CurrencyAmount& price) const {
    return Balance(price.Currency).Value().Amount >= price.Amount;
}
bool WalletToolset::Enough(const Price& price) const {
    return std::ranges::all_of(price, [this](const CurrencyAmount& amount) { return Enough(amount); });
}

bool WalletToolset::Withdraw(const CurrencyAmount& price) {
    // A negative price would pass `Enough`, and subtracting it would add to the balance: paying -5
    // from 10 would leave 15.
    if (price.Amount < 0 || !Enough(price)) return false;
    Property<CurrencyLimitedAmount>& balance = Balance(price.Currency);
    balance.Set(balance.Value() - price);
    return true;
}
bool WalletToolset::Withdraw(const Price& price) {
    if (!Enough(price)) return false;
    for (const CurrencyAmount& amount : price) Withdraw(amount);
    return true;
}

void WalletToolset::Add(const CurrencyAmount& amount, bool withLimit) {
    if (amount.Amount < 1 || amount.Currency == CurrencyEnum::None) return;
    Property<CurrencyLimitedAmount>& balance = Balance(amount.Currency);
    balance.Set(withLimit ? balance.Value() + amount : balance.Value().ChangeWithoutLimit(amount));
}
void WalletToolset::Add(const std::vector<CurrencyAmount>& amounts, bool withLimit) {
    for (const CurrencyAmount& amount : amounts) Add(amount, withLimit);
}
void WalletToolset::AddReward(const LevelRewardContainer& reward) {
    for (const auto& [currency, amount] : reward.CurrencyReward) Add(amount, false);
}

void WalletToolset::SetCurrency(const CurrencyAmount& amount) {
    SetCurrency(
        CurrencyLimitedAmount{amount.Currency, amount.Amount, Balance(amount.Currency).Value().Limit});
}
void WalletToolset::SetCurrency(const CurrencyLimitedAmount& balance) {
    Balance(balance.Currency).Set(balance);
}
void WalletToolset::ResetCurrencies() { _inventory.ResetCurrencies(); }

Stream<bool> WalletToolset::ObservableWithdraw(const CurrencyAmount& price) {
    return ObservableWithdraw(Price{price});
}

Stream<bool> WalletToolset::ObservableWithdraw(const Price& price) {
    // Only one request can wait at a time, so the previous one gets its answer before this one
    // touches the converter.
    CompletePendingRequest(false);
    // Needed before any offer, as `Convert` and `WatchVideo` later withdraw the converter's
    // `OriginalPrice`.
    _converter.SetRequested(price);
    if (Withdraw(price)) return ImmediateResult(true);
    if (price.size() == 1 && price[0].Currency == CurrencyEnum::Crystal) {
        _requestExtraCrystals.Execute();
        return ImmediateResult(false);
    }
    bool isEnergy = price.size() == 1 && price[0].Currency == CurrencyEnum::Energy;
    return Offer(isEnergy ? MakeEnergyOptions() : MakeMissingAmountOptions(price));
}

WalletToolset::Options WalletToolset::MakeEnergyOptions() const {
    Options options;
    if (Ads::AdsProxy::IsRewardedReady()) {
        std::vector reward{_energySettings.EnergyDialogVideoReward};
        // The price is 0 because the video is the payment: `Convert` withdraws nothing for this
        // option.
        options.push_back(std::make_shared<CurrencyConverterModel::Option>(OptionTypeEnum::Ads, reward,
                                                                           CurrencyAmount::Energy(0)));
    }
    const CurrencyAmount& reward = _energySettings.EnergyDialogHardReward;
    options.push_back(MakeCrystalOption({reward}, FormulaDatabase::Convert(reward, CurrencyEnum::Crystal)));
    return options;
}

WalletToolset::Options WalletToolset::MakeMissingAmountOptions(const Price& price) const {
    std::vector<CurrencyAmount> missingAmounts;
    for (const CurrencyAmount& amount : price) {
        // A price that could be paid in full never gets here. If something is missing, a price
        // that includes crystals is refused even when there are enough crystals.
        if (amount.Currency == CurrencyEnum::Crystal)
            throw std::invalid_argument("Error: Requested crystal -> crystal conversion");
        // Only the shortfall is offered. With 70 gold and 8 energy, a price of 100 gold and 5
        // energy leaves 30 gold to buy.
        if (!Enough(amount)) missingAmounts.push_back(amount - Balance(amount.Currency).Value().Amount);
    }
    return {
        MakeCrystalOption(missingAmounts, FormulaDatabase::Convert(missingAmounts, CurrencyEnum::Crystal))};
}

CurrencyConverterModel::OptionPointer WalletToolset::MakeCrystalOption(std::vector<CurrencyAmount> reward,
                                                                       const CurrencyAmount& price) const {
    auto option = std::make_shared<CurrencyConverterModel::Option>(OptionTypeEnum::DirectConvert,
                                                                   std::move(reward), price);
    // Without enough crystals, the option is enabled only if `Convert` could then execute
    // `_requestExtraCrystals`.
    option->Enabled.Set(Enough(price) || _requestExtraCrystals.CanExecute().Value());
    return option;
}

Stream<bool> WalletToolset::Offer(const Options& options) {
    _converter.ConversionOptions.Clear();
    for (const auto& option : options) _converter.ConversionOptions.Add(option);
    auto pending = std::make_shared<ReplaySubject<bool>>();
    // Must be set before `RequestActive`, because `Convert` ignores a choice that arrives while no
    // result is pending.
    _pendingResult = pending;
    _converter.RequestActive.Set(true);
    return *pending;
}

void WalletToolset::CompletePendingRequest(bool isPaid) {
    // Reset `_pendingResult` first: subscribers may make the next request as soon as they get the answer.
    std::shared_ptr<ReplaySubject<bool>> pending = std::exchange(_pendingResult, nullptr);
    if (!pending) return;
    // Comes before the answer: a subscriber may start a new request at once, and this would then
    // switch that one off.
    _converter.RequestActive.Set(false);
    pending->Next(isPaid);
    pending->Complete();
}

void WalletToolset::Convert(const CurrencyConverterModel::OptionPointer& option) {
    // A null option ends the request unpaid. If no request is pending, nothing happens.
    if (!option || !_pendingResult) {
        CompletePendingRequest(false);
    } else if (option->Type == OptionTypeEnum::Ads) {
        WatchVideo(option);
    } else if (Withdraw(option->Price)) {
        // Added without the limit, as a capped reward might not cover the price. The fixed energy
        // reward can still be too small: with 2 energy, a reward of 10 and a price of 15, the
        // answer is false, and the player keeps 12 energy.
        Add(option->Reward, false);
        CompletePendingRequest(Withdraw(_converter.OriginalPrice));
    } else {
        CompletePendingRequest(false);
        _requestExtraCrystals.Execute();
    }
}

void WalletToolset::WatchVideo(const CurrencyConverterModel::OptionPointer& option) {
    // Keeps the option from being offered again while the video plays.
    option->Enabled.Set(false);
    // Holding `request` keeps the old subject alive, so a newer one can't get the same address and
    // pass for it in the comparison below.
    auto finish = [this, option, request = _pendingResult](const Ads::RewardedVideoResult& result) {
        bool isWatched = result.Result == Ads::RewardedVideoResultEnum::Success;
        // A watched video is rewarded even if the request has ended in the meantime.
        if (isWatched) Add(option->Reward, false);
        // The request may have ended during the video, for example because a new one replaced it.
        if (_pendingResult == request)
            CompletePendingRequest(isWatched && Withdraw(_converter.OriginalPrice));
        if (isWatched) Corvane::Analytics::AnalyticsEvent::RewardedAd(RewardedPlacement::AddEnergy);
    };
    Ads::AdsProxy::ShowRewardedVideo(finish);
}

// Restores the energy that has come due since `LastEnergy`. With a period of 300 seconds and 660
// seconds gone by, this adds 2 units and moves `LastEnergy` forward by 600 seconds, not to the
// present.
void WalletToolset::CheckEnergy() {
    const CurrencyLimitedAmount& energy = Balance(CurrencyEnum::Energy).Value();
    if (energy.Amount >= energy.Limit) {
        _wasEnergyFull = true;
        return;
    }
    DateTime now = DateTime::UtcNow();
    // The wait starts at the first check that finds energy below the limit again. Otherwise the
    // time spent at full energy would count, and energy just used could come back at once.
    if (std::exchange(_wasEnergyFull, false)) {
        _inventory.LastEnergy.Set(now);
        return;
    }
    long long period = TimeSpan::Seconds(_energySettings.EnergyRestorePeriod).Ticks;
    DateTime last = _inventory.LastEnergy.Value();
    // Counts whole periods only. A period of 0 restores nothing, and neither does a clock set back
    // before `LastEnergy`, as the result is then 0 or less.
    long long restoredUnits = period > 0 ? (now - last).Ticks / period : 0;
    if (restoredUnits < 1) return;
    // The cap keeps the cast within `int` after a very long absence.
    Add(CurrencyAmount::Energy(
            static_cast<int>(std::min<long long>(restoredUnits, std::numeric_limits<int>::max()))),
        true);
    // The remaining time counts towards the next unit.
    _inventory.LastEnergy.Set(last + TimeSpan{restoredUnits * period});
}

}  // namespace Quarro
