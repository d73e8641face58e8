#include "game/economy/ui/OptionalPriceTag.h"

#include "engine/flow/Operators.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/UiLabel.h"
#include "game/economy/TextExtensions.h"
#include "game/services/localization/TextPalette.h"

namespace Quarro {

REGISTER_COMPONENT(OptionalPriceTag);

void OptionalPriceTag::Describe(Description<OptionalPriceTag>& fields) {
    fields.Require("Text", &OptionalPriceTag::_text).Add("Container", &OptionalPriceTag::_container);
}

void OptionalPriceTag::Construct() {
    if (!_container) _container = Object();
    if (!TextPalette.Value()) TextPalette.Set(Core::Databases::TextPaletteDatabase::GetDefault());
    CombineLatest(Price, TextPalette)
        .Subscribe([this](const CurrencyAmount& price, const Palette& palette) { Show(price, palette); })
        .AddTo(UntilDestroyed);
}

void OptionalPriceTag::Show(const CurrencyAmount& price, const Palette& palette) const {
    _container->SetActive(price.Amount > 0);
    if (price.Amount > 0) TextExtensions::SetCurrency(*_text, price, palette.get());
}

}  // namespace Quarro
