#pragma once

#include "game/economy/shop/ShopWindowItem.h"
#include "game/ui/windows/UiCanvas.h"

#include <map>

namespace Engine {
class ScrollArea;
}

namespace Quarro {

class IBoostShopManager;
class IPurchaseManager;
class IShop;

// The shop's window: a card for each offer, and the time until the offers change.
class ShopWindow : public ComponentOf<ShopWindow, UiCanvas> {
public:
    static void Describe(Description<ShopWindow>& fields);
    void Construct(IShop& shop, IBoostShopManager& boostShop, IPurchaseManager& purchaseManager);

    void ProcessSystemInput(SystemInputEnum command) override;

private:
    // Shows the offers and the time, and keeps them up to date until the window has closed.
    void Bind();
    void ShowOffers();
    void ShowOffer(const ShopProductData& offer);
    void ShowTime();
    void Buy(const ShopProductData& offer);

    Ref<ShopWindowItem> _itemTemplate;
    Ref<UiLabel> _timerText;
    Ref<ScrollArea> _scrollArea;

    IShop* _shop = nullptr;
    IBoostShopManager* _boostShop = nullptr;
    IPurchaseManager* _purchaseManager = nullptr;
    // The cards, by the template ids of their offers.
    std::map<std::string, Ref<ShopWindowItem>> _items;
    Disposables _untilClosed;
};

}  // namespace Quarro
