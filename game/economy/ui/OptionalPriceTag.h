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

// A price on a button; nothing where it is free.
class OptionalPriceTag : public ComponentOf<OptionalPriceTag, UiElement> {
public:
    using Palette = std::shared_ptr<const Utils::TextFormatting::TextPalette>;
    static void Describe(Description<OptionalPriceTag>& fields);

    Property<CurrencyAmount> Price{CurrencyAmount::Energy(0)};
    // How its kind of currency looks there. None: as on light backgrounds.
    Property<Palette> TextPalette;

    void Construct();

private:
    void Show(const CurrencyAmount& price, const Palette& palette) const;

    Ref<UiLabel> _text;
    // Shown with the price. None: its own object.
    Ref<SceneObject> _container;
};

}  // namespace Quarro
