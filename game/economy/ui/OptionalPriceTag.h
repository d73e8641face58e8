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

// A price on a button; hidden if it is free.
class OptionalPriceTag : public ComponentOf<OptionalPriceTag, UiElement> {
public:
    using Palette = std::shared_ptr<const Utils::TextFormatting::TextPalette>;
    static void Describe(Description<OptionalPriceTag>& fields);

    Property<CurrencyAmount> Price{CurrencyAmount::Energy(0)};
    // The currency's style on this button. Defaults to the one for light backgrounds.
    Property<Palette> TextPalette;

    void Construct();

private:
    void Show(const CurrencyAmount& price, const Palette& palette) const;

    Ref<UiLabel> _text;
    // Shown with the price. Defaults to its own object.
    Ref<SceneObject> _container;
};

}  // namespace Quarro
