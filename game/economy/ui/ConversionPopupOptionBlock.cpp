#include "game/economy/ui/ConversionPopupOptionBlock.h"

#include "engine/data/AssetField.h"
#include "engine/scene/Copies.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/UiImage.h"
#include "engine/ui/UiTweens.h"
#include "game/app/UiBindings.h"
#include "game/content/items/ProductIconsDatabase.h"
#include "game/economy/CurrencyExtensions.h"
#include "game/services/localization/FontLocalization.h"
#include "game/services/localization/TextPalette.h"
#include "game/services/localization/TranslationManager.h"
#include "game/ui/buttons/AdvancedButtonWrapper.h"

namespace Quarro {

REGISTER_COMPONENT(ConversionPopupBlockItem);
REGISTER_COMPONENT(ConversionPopupOptionBlock);

using Corvane::SDK::Localization::TranslationManager;

void ConversionPopupBlockItem::Describe(Description<ConversionPopupBlockItem>& fields) {
    fields.Require("Reward", &ConversionPopupBlockItem::_reward)
        .Require("Icon", &ConversionPopupBlockItem::_icon);
}

void ConversionPopupBlockItem::Setup(const CurrencyAmount& amount) {
    using Utils::TextFormatting::PaletteTypeEnum;
    auto palette = Core::Databases::TextPaletteDatabase::GetItem(PaletteTypeEnum::DarkBackground);
    _reward->SetText(palette->FormatFullString("+ " + CurrencyExtensions::ToText(amount),
                                               TextMarkupExtensions::ToMarkup(amount.Currency)));
    _icon->Color.A = 0;
    AssetRef<Sprite> icon = ProductIconsDatabase::Instance()->Get(amount);
    auto sprite = icon.IsEmpty() ? nullptr : icon.TryLoad();
    if (!sprite) return;
    _icon->SetSprite(sprite);
    FadeTo(*_icon, 1, 0.2).Detach();
}

void ConversionPopupOptionBlock::Describe(Description<ConversionPopupOptionBlock>& fields) {
    fields.Require("ItemTemplate", &ConversionPopupOptionBlock::_itemTemplate)
        .Require("SelectButton", &ConversionPopupOptionBlock::_selectButton)
        .Require("ButtonAdsIcon", &ConversionPopupOptionBlock::_buttonAdsIcon)
        .Require("ButtonText", &ConversionPopupOptionBlock::_buttonText)
        .Require("DescriptionText", &ConversionPopupOptionBlock::_descriptionText);
}

void ConversionPopupOptionBlock::Setup(const Option& option, Command<Option>& select) {
    bool isVideo = option->Type == OptionTypeEnum::Ads;
    _buttonAdsIcon->SetActive(isVideo);
    _buttonText->SetText(isVideo ? TranslationManager::GetTranslation("windows.common.video")
                                 : CurrencyExtensions::ToText(option->Price));
    _descriptionText->SetText(
        TranslationManager::GetTranslation(isVideo ? "windows.common.free" : "windows.common.buyin"));
    Subscribe(option->Enabled, _isEnabled).AddTo(UntilDestroyed);
    _select.Subscribe([&select, option] { select.Execute(option); }).AddTo(UntilDestroyed);
    BindTo(_select, *_selectButton).AddTo(UntilDestroyed);

    SceneObject& pattern = _itemTemplate->Object();
    pattern.SetActive(false);
    for (const CurrencyAmount& amount : option->Reward) {
        auto& item = Instantiate(pattern).Need<ConversionPopupBlockItem>();
        item.Object().SetActive(true);
        item.Setup(amount);
    }
}

Selectable& ConversionPopupOptionBlock::SelectButton() const { return _selectButton->Button(); }

}  // namespace Quarro
