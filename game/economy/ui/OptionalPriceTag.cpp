#include "game/economy/ui/OptionalPriceTag.h"

#include "engine/flow/Operators.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/UiLabel.h"
#include "game/economy/CurrencyExtensions.h"
#include "game/services/localization/TextPalette.h"

namespace Quarro {

REGISTER_COMPONENT(OptionalPriceTag);

void OptionalPriceTag::Describe(Description<OptionalPriceTag>& fields) {
    fields.Require("Text", &OptionalPriceTag::_text).Add("Container", &OptionalPriceTag::_container);
}

void OptionalPriceTag::Construct(IWalletToolsetProvider& wallet) {
    if (!_container) _container = Object();
    if (!TextPalette.Value()) TextPalette.Set(Core::Databases::TextPaletteDatabase::GetDefault());
    CombineLatest(Price, TextPalette, _isEnough)
        .Subscribe([this](const CurrencyAmount& price, const Palette& palette, bool isEnough) {
            Show(price, palette, isEnough);
        })
        .AddTo(UntilDestroyed);
    UntilDestroyed.Run(FollowPurse(wallet.GetToolsetAsync()), "comparing a price with the purse");
}

Task<> OptionalPriceTag::FollowPurse(Promise<IWalletToolset*> wallet) {
    const IWalletToolset* purse = co_await wallet;
    CombineLatest(Price, purse->Currencies())
        .Subscribe([this, purse](const CurrencyAmount& price, const CurrencyLimitedAmount&) {
            _isEnough.Set(purse->Enough(price));
        })
        .AddTo(UntilDestroyed);
}

void OptionalPriceTag::Show(const CurrencyAmount& price, const Palette& palette, bool isEnough) const {
    _container->SetActive(price.Amount > 0);
    if (price.Amount <= 0) return;
    _text->SetText(isEnough ? CurrencyExtensions::ToText(price, palette.get())
                            : CurrencyExtensions::ToTextTooDear(price, *palette));
}

}  // namespace Quarro
