#pragma once

#include "engine/animation/Tween.h"
#include "engine/flow/Command.h"
#include "engine/flow/Disposables.h"
#include "engine/ui/UiElement.h"
#include "game/economy/shop/ShopProductData.h"

namespace Engine {
class Selectable;
class Sprite;
class UiImage;
class UiLabel;
}  // namespace Engine
namespace Corvane::SDK::Localization {
class FontLocalization;
}

namespace Quarro {

class AdvancedButtonWrapper;
class IPurchaseManager;

// The card of an offer in the `ShopWindow`.
class ShopWindowItem : public ComponentOf<ShopWindowItem, UiElement> {
public:
    static void Describe(Description<ShopWindowItem>& fields);

    // Call this once. `onBuy` is called with the card's current offer when the player presses the button.
    void SetupView(const ReadOnlyProperty<bool>& canBuy, std::function<void(const ShopProductData&)> onBuy);
    void UpdateView(const ShopProductData& offer, const IPurchaseManager& purchaseManager);
    Selectable& BuyButton() const;

private:
    void SetPrice(const PriceData& price, const IPurchaseManager& purchaseManager);
    std::shared_ptr<Sprite> LoadIcon() const;
    void UpdateShadow(const Sprite& icon);

    Ref<AdvancedButtonWrapper> _button;
    Ref<UiImage> _icon;
    // The shadow below boosts, as their icons have none.
    Ref<UiImage> _shadow;
    Ref<SceneObject> _videoIcon;
    Ref<UiLabel> _rewardText;
    Ref<SceneObject> _bonusObject;
    Ref<UiLabel> _bonusText;
    Ref<Corvane::SDK::Localization::FontLocalization> _priceText;
    Ref<SceneObject> _normalView;
    Ref<SceneObject> _boughtView;

    ShopProductData _offer;
    Property<bool> _canBuy;
    Command<> _buy{_canBuy.AsReadOnly()};
    // Updates the price in real money, which the store may report later.
    Subscription _priceUpdates;
};

}  // namespace Quarro
