#include "game/economy/shop/ShopWindow.h"

#include "engine/flow/Operators.h"
#include "engine/scene/Copies.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/World.h"
#include "engine/ui/FocusSystem.h"
#include "engine/ui/ScrollArea.h"
#include "engine/ui/UiLabel.h"
#include "game/app/StreamOperators.h"
#include "game/economy/shop/IBoostShopManager.h"
#include "game/economy/shop/IPurchaseManager.h"
#include "game/economy/shop/IShop.h"
#include "game/input/SystemInputEnum.h"
#include "game/services/localization/TimeUtils.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(ShopWindow);

void ShopWindow::Describe(Description<ShopWindow>& fields) {
    fields.Include<UiCanvas>()
        .Require("ItemTemplate", &ShopWindow::_itemTemplate)
        .Require("TimerText", &ShopWindow::_timerText)
        .Require("ScrollArea", &ShopWindow::_scrollArea);
}

void ShopWindow::Construct(IShop& shop, IBoostShopManager& boostShop, IPurchaseManager& purchaseManager) {
    _shop = &shop;
    _boostShop = &boostShop;
    _purchaseManager = &purchaseManager;
    _itemTemplate->Object().SetActive(false);
    shop.Open().Subscribe([this] { Contract->Open(); }).AddTo(UntilDestroyed);
    Contract->OnOpening.Subscribe([this] { Bind(); }).AddTo(UntilDestroyed);
    Contract->OnClosed.Subscribe([this] { _untilClosed.Clear(); }).AddTo(UntilDestroyed);
}

void ShopWindow::Bind() {
    _untilClosed.Clear();
    ShowOffers();
    ObserveAnyChange(_shop->Segments()).Subscribe([this] { ShowOffers(); }).AddTo(_untilClosed);
    ShowTime();
    Interval(1, TimeKind::Real).Subscribe([this] { ShowTime(); }).AddTo(_untilClosed);
}

void ShopWindow::ShowTime() {
    double left = (_shop->NextRefreshTime().Value() - DateTime::UtcNow()).TotalSeconds();
    _timerText->SetText(Corvane::SDK::Utils::TimeUtils::ToShortString(std::max(0, static_cast<int>(left))));
}

void ShopWindow::ShowOffers() {
    std::map<std::string, Ref<ShopWindowItem>> oldItems = std::exchange(_items, {});
    for (const ShopSegmentData& segment : _shop->Segments()) {
        for (const ShopProductData& offer : segment.Products) {
            if (auto oldItem = oldItems.find(offer.TemplateId); oldItem != oldItems.end())
                _items.insert(oldItems.extract(oldItem));
            ShowOffer(offer);
        }
    }
    for (const auto& [id, item] : oldItems) item->Object().Destroy();
}

void ShopWindow::ShowOffer(const ShopProductData& offer) {
    Ref<ShopWindowItem>& item = _items[offer.TemplateId];
    if (!item) {
        SceneObject& pattern = _itemTemplate->Object();
        item = Instantiate(pattern).Need<ShopWindowItem>();
        item->Object().SetActive(true);
        // `CanPurchase` doesn't matter for boosts, which are sold by the boost shop.
        bool isBoost = offer.RewardType == RewardTypeEnum::Boost;
        item->SetupView(isBoost ? ReadOnlyProperty<bool>(true) : _shop->CanPurchase(),
                        [this](const ShopProductData& shownOffer) { Buy(shownOffer); });
        if (_items.size() == 1) GetWorld().System<FocusSystem>().SetFirstSelected(item->BuyButton());
    }
    // Keep the cards in the shop's order, as new offers may come between old ones.
    item->Object().SetSiblingIndex(item->Object().Parent()->ChildCount() - 1);
    item->UpdateView(offer, *_purchaseManager);
}

void ShopWindow::Buy(const ShopProductData& offer) {
    if (offer.RewardType == RewardTypeEnum::Boost) {
        // The boost shop sells the boost, if the player can pay and has room in his bag. If not, open that
        // shop to show him the price and the details.
        _boostShop->SelectedBoostType().Set(offer.BoostReward);
        if (!_boostShop->Buy().Execute()) _boostShop->OpenShop().Execute();
    } else {
        _shop->BuyProduct().Execute(offer);
    }
}

void ShopWindow::ProcessSystemInput(SystemInputEnum command) {
    if (IsBack(command)) {
        Contract->Close();
        return;
    }
    HandleFocusInput(command);
    auto* selected = GetWorld().System<FocusSystem>().Selected();
    for (const auto& [id, item] : _items) {
        if (item && selected == &item->BuyButton()) _scrollArea->ScrollIntoView(item->Area());
    }
}

}  // namespace Quarro
