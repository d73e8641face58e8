#include "game/economy/shop/ShopWindowItem.h"

#include "engine/base/Format.h"
#include "engine/data/AssetField.h"
#include "engine/graphics/Sprite.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/UiImage.h"
#include "engine/ui/UiTweens.h"
#include "game/app/UiBindings.h"
#include "game/content/items/ProductIconsDatabase.h"
#include "game/content/items/boosts/BoostsDatabase.h"
#include "game/economy/TextExtensions.h"
#include "game/economy/shop/IPurchaseManager.h"
#include "game/services/localization/FontLocalization.h"
#include "game/services/localization/TextPalette.h"
#include "game/services/localization/TranslationManager.h"
#include "game/ui/buttons/AdvancedButtonWrapper.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(ShopWindowItem);

using Corvane::SDK::Localization::TranslationManager;

void ShopWindowItem::Describe(Description<ShopWindowItem>& fields) {
    fields.Require("Button", &ShopWindowItem::_button)
        .Require("Icon", &ShopWindowItem::_icon)
        .Require("Shadow", &ShopWindowItem::_shadow)
        .Require("VideoIcon", &ShopWindowItem::_videoIcon)
        .Require("RewardText", &ShopWindowItem::_rewardText)
        .Require("BonusObject", &ShopWindowItem::_bonusObject)
        .Require("BonusText", &ShopWindowItem::_bonusText)
        .Require("PriceText", &ShopWindowItem::_priceText)
        .Require("NormalView", &ShopWindowItem::_normalView)
        .Require("BoughtView", &ShopWindowItem::_boughtView);
}

void ShopWindowItem::SetupView(const ReadOnlyProperty<bool>& canBuy,
                               std::function<void(const ShopProductData&)> onBuy) {
    Quarro::Subscribe(canBuy, _canBuy).AddTo(UntilDestroyed);
    (_buy.AsStream() | FirstOfQuickTaps())
        .Subscribe([this, onBuy = std::move(onBuy)] { onBuy(_offer); })
        .AddTo(UntilDestroyed);
    BindTo(_buy, *_button).AddTo(UntilDestroyed);
}

void ShopWindowItem::UpdateView(const ShopProductData& offer, const IPurchaseManager& purchaseManager) {
    using Utils::TextFormatting::PaletteTypeEnum;
    const bool hasChanged = _offer != offer;
    _offer = offer;
    _bonusObject->SetActive(offer.BonusPercent > 0);
    _bonusText->SetText(Format(TranslationManager::GetTranslation("windows.shop.bonus"), offer.BonusPercent));
    _normalView->SetActive(offer.IsAvailable());
    _boughtView->SetActive(!offer.IsAvailable());
    SetPrice(offer.Price, purchaseManager);
    bool isCurrency = offer.RewardType == RewardTypeEnum::Currency;
    _rewardText->Object().SetActive(isCurrency);
    auto palette = Core::Databases::TextPaletteDatabase::GetItem(PaletteTypeEnum::DarkBackground);
    if (isCurrency) TextExtensions::SetCurrency(*_rewardText, offer.CurrencyReward, palette.get());
    if (!hasChanged) return;
    _icon->Color.A = 0;
    if (std::shared_ptr<Sprite> icon = LoadIcon()) {
        _icon->SetSprite(icon);
        FadeTo(*_icon, 1, 0.2).Detach();
        UpdateShadow(*icon);
    }
}

void ShopWindowItem::UpdateShadow(const Sprite& icon) {
    _shadow->Object().SetActive(_offer.RewardType == RewardTypeEnum::Boost);
    const Vector2 size = icon.Size(), available = _icon->Area().Size();
    const float scale = std::min(available.X / size.X, available.Y / size.Y);
    _shadow->Area().SetSizeDelta({size.X * scale, _shadow->Area().SizeDelta().Y});
    _shadow->Area().SetAnchoredPosition(_icon->Area().AnchoredPosition() - Vector2(0, size.Y * scale / 2));
}

std::shared_ptr<Sprite> ShopWindowItem::LoadIcon() const {
    if (_offer.RewardType == RewardTypeEnum::Boost)
        return BoostsDatabase::Instance()->GetItem(_offer.BoostReward)->Icon.TryLoad();
    AssetRef<Sprite> icon = ProductIconsDatabase::Instance()->Get(_offer.CurrencyReward);
    return icon.IsEmpty() ? nullptr : icon.TryLoad();
}

void ShopWindowItem::SetPrice(const PriceData& price, const IPurchaseManager& purchaseManager) {
    _videoIcon->SetActive(price.Type == PriceTypeEnum::Video);
    _priceUpdates = {};
    if (price.Type == PriceTypeEnum::Video) {
        _priceText->SetText(TranslationManager::GetTranslation("windows.common.video"));
    } else if (price.Type == PriceTypeEnum::Real) {
        _priceUpdates =
            purchaseManager.Metadata(*price.Product).Subscribe([this](const StoreOffer& storeOffer) {
                _priceText->SetText(storeOffer.PriceText);
            });
    } else {
        std::string text;
        for (const CurrencyAmount& amount : price.Currencies)
            text += (text.empty() ? "" : " ") + CurrencyExtensions::ToText(amount);
        _priceText->SetText(text);
    }
}

Selectable& ShopWindowItem::BuyButton() const { return _button->Button(); }

}  // namespace Quarro
