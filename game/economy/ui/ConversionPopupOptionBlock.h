#pragma once

#include "engine/ui/UiElement.h"
#include "game/economy/CurrencyConverterModel.h"

namespace Engine {
class Selectable;
class UiImage;
class UiLabel;
}  // namespace Engine
namespace Corvane::SDK::Localization {
class FontLocalization;
}

namespace Quarro {

class AdvancedButtonWrapper;

// An amount of a currency, with its icon.
class ConversionPopupBlockItem : public ComponentOf<ConversionPopupBlockItem, UiElement> {
public:
    static void Describe(Description<ConversionPopupBlockItem>& fields);
    void Setup(const CurrencyAmount& amount);

private:
    Ref<UiLabel> _reward;
    Ref<UiImage> _icon;
};

// One offer: the amounts that the player gets, and a button with the price.
class ConversionPopupOptionBlock : public ComponentOf<ConversionPopupOptionBlock, UiElement> {
public:
    using Option = CurrencyConverterModel::OptionPointer;
    static void Describe(Description<ConversionPopupOptionBlock>& fields);

    // Call this once. When the player presses the button, `select` is executed with the option. `select` must
    // outlive this object.
    void Setup(const Option& option, Command<Option>& select);
    Selectable& SelectButton() const;

private:
    Ref<ConversionPopupBlockItem> _itemTemplate;
    Ref<AdvancedButtonWrapper> _selectButton;
    Ref<SceneObject> _buttonAdsIcon;
    Ref<UiLabel> _buttonText;
    Ref<Corvane::SDK::Localization::FontLocalization> _descriptionText;

    Property<bool> _isEnabled;
    Command<> _select{_isEnabled.AsReadOnly()};
};

}  // namespace Quarro
