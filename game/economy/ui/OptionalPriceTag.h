#pragma once

#include "engine/flow/Property.h"
#include "engine/ui/UiElement.h"
#include "game/app/values/CurrencyAmount.h"

namespace Engine {
class UiLabel;
}
namespace Quarro::Utils::TextFormatting {
class TextPalette;
}

namespace Quarro {

// A price on a button; hidden if the price is 0.
class OptionalPriceTag : public ComponentOf<OptionalPriceTag, UiElement> {
public:
    using Palette = std::shared_ptr<const Utils::TextFormatting::TextPalette>;
    static void Describe(Description<OptionalPriceTag>& fields);

    Property<CurrencyAmount> Price{CurrencyAmount::Energy(0)};
    // The palette for the price. Defaults to the one for light backgrounds.
    Property<Palette> TextPalette;

    void Construct();

private:
    void Show(const CurrencyAmount& price, const Palette& palette) const;

    Ref<UiLabel> _text;
    // The object to hide while the price is 0. Defaults to the one with this component.
    Ref<SceneObject> _container;
};

}  // namespace Quarro
