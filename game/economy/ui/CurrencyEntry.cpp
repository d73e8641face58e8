#include "game/economy/ui/CurrencyEntry.h"

#include "engine/scene/RegisterComponent.h"
#include "engine/scene/SceneObject.h"
#include "game/app/UiBindings.h"
#include "game/app/values/CurrencyEnum.h"
#include "game/economy/CurrencyExtensions.h"

namespace Quarro {

REGISTER_COMPONENT(CurrencyEntry);

void CurrencyEntry::Describe(Description<CurrencyEntry>& fields) {
    fields.Require("Currency", &CurrencyEntry::_currency)
        .Add("DisplayLimit", &CurrencyEntry::_displayLimit)
        .Require("Text", &CurrencyEntry::_text);
}

void CurrencyEntry::Construct(IWalletToolsetProvider& wallet) {
    if (_currency == CurrencyEnum::Energy || CurrencyExtensions::IsCraftMaterial(_currency))
        return Object().SetActive(false);
    UntilDestroyed.Run(Bind(wallet.GetToolsetAsync()), "showing the purse");
}

Task<> CurrencyEntry::Bind(Promise<IWalletToolset*> wallet) {
    IWalletToolset* ready = co_await wallet;
    SubscribeToText(ready->GetCurrency(_currency), *_text, [this](const CurrencyLimitedAmount& balance) {
        std::string amount = std::to_string(balance.Amount);
        return _displayLimit ? amount + "/" + std::to_string(balance.Limit) : amount;
    }).AddTo(UntilDestroyed);
}

}  // namespace Quarro
