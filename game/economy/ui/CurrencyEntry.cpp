#include "game/economy/ui/CurrencyEntry.h"

#include "engine/animation/ObjectTweens.h"
#include "engine/animation/Sequence.h"
#include "engine/flow/Operators.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/UiLabel.h"
#include "game/app/values/CurrencyEnum.h"
#include "game/economy/CurrencyExtensions.h"
#include "game/economy/ui/SeenAmounts.h"
#include "game/ui/shutters/ShutterModel.h"

namespace Quarro {

REGISTER_COMPONENT(CurrencyEntry);

void CurrencyEntry::Describe(Description<CurrencyEntry>& fields) {
    fields.Require("Currency", &CurrencyEntry::_currency)
        .Add("DisplayLimit", &CurrencyEntry::_displayLimit)
        .Require("Text", &CurrencyEntry::_text);
}

void CurrencyEntry::Construct(IWalletToolsetProvider& wallet, SeenAmounts& seenAmounts,
                              const ShutterModel& shutters) {
    if (_currency == CurrencyEnum::Energy || CurrencyExtensions::IsCraftMaterial(_currency))
        return Object().SetActive(false);
    UntilDestroyed.Run(Bind(wallet.GetToolsetAsync(), &seenAmounts, &shutters), "showing the purse");
}

Task<> CurrencyEntry::Bind(Promise<IWalletToolset*> wallet, SeenAmounts* seenAmounts,
                           const ShutterModel* shutters) {
    IWalletToolset* toolset = co_await wallet;
    ReadOnlyProperty<CurrencyLimitedAmount> balance = toolset->GetCurrency(_currency);
    auto [lastSeen, isNew] = seenAmounts->ByCurrency.try_emplace(_currency, balance.Value().Amount);
    ShowAmount(lastSeen->second, balance.Value().Limit);
    CombineLatest(balance, shutters->State())
        .Subscribe([this, seenAmounts](const CurrencyLimitedAmount& newBalance, ShutterStateEnum shutter) {
            if (shutter != ShutterStateEnum::Hidden) return;
            seenAmounts->ByCurrency[_currency] = newBalance.Amount;
            CountTo(newBalance);
        })
        .AddTo(UntilDestroyed);
}

void CurrencyEntry::CountTo(const CurrencyLimitedAmount& balance) {
    constexpr double Seconds = 0.8, SwellSeconds = 0.15;
    constexpr float SwollenScale = 1.15f;
    _countTween.Kill();
    if (balance.Amount <= _shownAmount) return ShowAmount(balance.Amount, balance.Limit);
    _countTween = AnimateFrom(0.0f, 1.0f, Seconds, [this, oldAmount = _shownAmount, balance](float progress) {
                      double increase = static_cast<double>(balance.Amount - oldAmount) * progress;
                      ShowAmount(oldAmount + static_cast<int>(increase), balance.Limit);
                  }).BoundTo(*this);
    Sequence swell;
    swell.Append(ScaleTo(Object(), SwollenScale, SwellSeconds).Eased(Ease::OutQuad))
        .Append(ScaleTo(Object(), 1, Seconds - SwellSeconds).Eased(Ease::InOutSine));
    _swellTween = std::move(swell);
}

void CurrencyEntry::ShowAmount(int amount, int limit) {
    _shownAmount = amount;
    std::string text = std::to_string(amount);
    _text->SetText(_displayLimit ? text + "/" + std::to_string(limit) : text);
}

}  // namespace Quarro
