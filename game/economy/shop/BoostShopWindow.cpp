/*
 * Presents the boost shop: a shelf of buttons, the details of the selected boost, its price and a
 * buy button. The window keeps no selection of its own. Taps and navigation set the shop's
 * SelectedBoostType, and the texts follow SelectedBoostData, which the shop derives from it.
 * Opening and closing also run through the shop's commands, so other code can trigger them in the
 * same way.
 */
#include "game/economy/shop/BoostShopWindow.h"

#include "engine/base/Format.h"
#include "engine/flow/Operators.h"
#include "engine/scene/Copies.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/ui/UiImage.h"
#include "game/app/UiBindings.h"
#include "game/economy/CurrencyExtensions.h"
#include "game/economy/shop/BoostShopButton.h"
#include "game/economy/shop/IBoostShopManager.h"
#include "game/input/SystemInputEnum.h"
#include "game/services/localization/FontLocalization.h"
#include "game/services/localization/TextPalette.h"
#include "game/services/localization/TranslationManager.h"
#include "game/ui/buttons/AdvancedButtonWrapper.h"
#include "game/ui/lists/GridSelectableListView.h"
#include "game/ui/rewards/Wiggle.h"

namespace Quarro {

REGISTER_COMPONENT(BoostShopWindow);

using Corvane::SDK::Localization::TranslationManager;

void BoostShopWindow::Describe(Description<BoostShopWindow>& fields) {
    fields.Include<UiCanvas>()
        .Require("CloseButton", &BoostShopWindow::_closeButton)
        .Require("BoostTemplate", &BoostShopWindow::_boostTemplate)
        .Require("EmptySlotTemplate", &BoostShopWindow::_emptySlotTemplate)
        .Require("ListView", &BoostShopWindow::_listView)
        .Require("BoostTitle", &BoostShopWindow::_boostTitle)
        .Require("Description", &BoostShopWindow::_description)
        .Require("Properties", &BoostShopWindow::_properties)
        .Require("Icon", &BoostShopWindow::_icon)
        .Require("PriceText", &BoostShopWindow::_priceText)
        .Require("BalanceText", &BoostShopWindow::_balanceText)
        .Require("BuyButton", &BoostShopWindow::_buyButton);
}

void BoostShopWindow::Construct(IBoostShopManager& shop, IBoostsToolsetProvider& boosts,
                                IWalletToolsetProvider& wallet) {
    _shop = &shop;
    // The templates are only patterns for Instantiate. They stay hidden in the shelf, and the
    // copies are switched on one by one.
    _boostTemplate->Object().SetActive(false);
    _emptySlotTemplate->SetActive(false);
    UntilDestroyed.Run(Bind(boosts.GetToolsetAsync(), wallet.GetToolsetAsync()), "filling the boost shop");
}

Task<> BoostShopWindow::Bind(Promise<IBoostsToolset*> boostsPromise, Promise<IWalletToolset*> walletPromise) {
    // Nothing is subscribed until both toolsets are there, so the handlers below can use them
    // freely.
    IWalletToolset* wallet = co_await walletPromise;
    IBoostsToolset* boosts = co_await boostsPromise;
    _shop->OpenShop()
        .Subscribe([this, boosts] {
            // Ignores the command while the window is open or still moving, so the shelf isn't
            // refilled in view of the player.
            if (State() != CanvasStage::Closed) return;
            FillShelf(*boosts);
            // Update the texts, as the player may have changed the language.
            ShowBoost(_shop->SelectedBoostData().Value());
            Contract->Open();
        })
        .AddTo(UntilDestroyed);
    _shop->CloseShop().Subscribe([this] { Contract->Close(); }).AddTo(UntilDestroyed);
    _shop->SelectedBoostData()
        .Subscribe([this](const BoostData& boost) { ShowBoost(boost); })
        .AddTo(UntilDestroyed);
    // Any change of a balance redraws the price too, since it can change what is affordable and
    // the preview of the balance.
    CombineLatest(_shop->SelectedBoostData(), wallet->Currencies())
        .Subscribe([this, wallet](const BoostData& boost, const CurrencyLimitedAmount&) {
            ShowPrice(boost, *wallet);
        })
        .AddTo(UntilDestroyed);

    // Goes through the shop's command instead of closing directly, so the button, the Back input
    // and outside callers share one path.
    _closeCommand.Subscribe([this] { _shop->CloseShop().Execute(); }).AddTo(UntilDestroyed);
    BindTo(_closeCommand, *_closeButton).AddTo(UntilDestroyed);
    CombineLatest(Contract->State, _shop->Buy().CanExecute(), _shop->BuyForCrystals().CanExecute())
        .Subscribe([this](CanvasStage stage, bool canBuy, bool canBuyForCrystals) {
            // One button serves both ways of paying, so either is enough to enable it. Requiring
            // the Opened stage keeps taps during the opening and closing from buying.
            _canBuy.Set(stage == CanvasStage::Opened && (canBuy || canBuyForCrystals));
        })
        .AddTo(UntilDestroyed);
    // Two quick taps buy only one boost. The first tap after selecting a different boost is never ignored.
    (_shop->SelectedBoostType() |
     Select([this](BoostTypeEnum) { return _buyCommand.AsStream() | FirstOfQuickTaps(); }) | SwitchLatest())
        .Subscribe([this] {
            // The normal price comes first. Only if that command can't run, for example because
            // the player lacks a currency, is the purchase in crystals tried, which asks for
            // confirmation.
            if (!_shop->Buy().Execute()) _shop->BuyForCrystals().Execute();
        })
        .AddTo(UntilDestroyed);
    BindTo(_buyCommand, *_buyButton).AddTo(UntilDestroyed);
    BindSelection();
}

void BoostShopWindow::BindSelection() {
    // Moving along the shelf with keys or a gamepad selects a boost. Hovering with the mouse doesn't.
    _listView->Selection
        .Subscribe([this](const SelectionInfo& selection) {
            // A negative index, such as -1, turns into a huge unsigned number here, so the one
            // check against the size below rejects it as well.
            auto index = static_cast<std::size_t>(selection.Index);
            if (selection.Source != InputSourceEnum::Navigation || index >= _entries.size()) return;
            // The list's index is used for `_entries`, so both must keep the same order. FillShelf
            // adds to them together, which works as long as each button has a SelectableListEntry.
            _entries[index].Wiggling = WiggleOn::Click(_entries[index].Button->Object());
            _shop->SelectedBoostType().Set(_entries[index].Type);
        })
        .AddTo(UntilDestroyed);
}

// Creates what is missing and rebinds the rest, so it can run on each opening. With 4 boosts, the
// first run leaves 2 templates and 4 buttons, 6 children in all, and adds 5 empty slots to reach
// 11. The next run finds 11 and adds none. With 9 or more boosts there are no empty slots.
void BoostShopWindow::FillShelf(const IBoostsToolset& boosts) {
    constexpr std::size_t SlotCount = 9;
    SceneObject& pattern = _boostTemplate->Object();
    auto all = boosts.GetBoostsEnumerable();
    // The list of boosts never changes while the game runs, so create the buttons only once.
    while (_entries.size() < all.size()) {
        auto& button = Instantiate(pattern).Need<BoostShopButton>();
        button.Object().SetActive(true);
        // The size before adding is the index of the new button's boost: the first button gets
        // `all[0]`, the second `all[1]`.
        _entries.push_back({button, all[_entries.size()].Value().Type(), {}});
        if (auto* entry = button.Object().Get<SelectableListEntry>()) _listView->Entries().Add(*entry);
    }
    for (std::size_t i = 0; i < all.size(); ++i) {
        Entry& entry = _entries[i];
        entry.Button->Configure(all[i]);
        // Has to follow Configure, which gives the button the type that the selector compares
        // with.
        entry.Button->SetBoostSelector(_shop->SelectedBoostData());
        // Captures the index rather than a reference to the entry, since a reference into the
        // vector would dangle if the vector ever grew.
        entry.Button->Subscribe([this, i](BoostTypeEnum type) {
            _entries[i].Wiggling = WiggleOn::Click(_entries[i].Button->Object());
            _shop->SelectedBoostType().Set(type);
        });
        entry.Wiggling = WiggleOn::Appear(entry.Button->Object());
        // Moves the list's cursor to the selected boost. The selection has no input source, so
        // BindSelection doesn't take it for a move by the player.
        if (entry.Type == _shop->SelectedBoostType().Value())
            _listView->Selection.Set(SelectionInfo::NoSource(static_cast<int>(i)));
    }
    // Add 2 for the hidden templates, which are children too.
    while (pattern.Parent()->ChildCount() < SlotCount + 2) Instantiate(*_emptySlotTemplate).SetActive(true);
}

void BoostShopWindow::ShowBoost(const BoostData& boost) {
    const BoostItem& item = boost.GetItem();
    _icon->SetSprite(item.Icon.TryLoad());
    _boostTitle->SetText(TranslationManager::GetTranslation(item.TranslationKey));
    _description->SetText(TranslationManager::GetTranslation(item.TranslationKeyDesc));
    std::string properties;
    // Builds one line of the form "name: value" for each property, with a line break before all
    // but the first.
    for (const auto& [key, value] : boost.GetSettings().GetPreview())
        properties +=
            (properties.empty() ? "" : "\n") + TranslationManager::GetTranslation(key) + ": " + value;
    _properties->SetText(properties);
}

// Builds the price and a preview of the balance. With a balance of 50, a price of 20 shows "50 →
// 30" in the preview; with a balance of 10, the price takes its unaffordable look and adds no
// preview.
void BoostShopWindow::ShowPrice(const BoostData& boost, const IWalletToolset& wallet) {
    using Utils::TextFormatting::PaletteTypeEnum;
    std::string text, balanceChanges;
    for (const CurrencyAmount& amount : boost.GetSettings().Price()) {
        std::string part = CurrencyExtensions::ToText(amount);
        if (!wallet.Enough(amount)) {
            // The colors come from the palette for light backgrounds. The item is dereferenced
            // unchecked, so the database must contain it.
            part = CurrencyExtensions::ToUnaffordableText(
                amount, *Core::Databases::TextPaletteDatabase::GetItem(PaletteTypeEnum::LightBackground));
        } else if (!boost.IsFull()) {
            // A full boost can't be bought, so its price is shown without a preview of the
            // balance.
            int balance = wallet.GetCurrency(amount.Currency).Value().Amount;
            balanceChanges += Format("{0} → {1}", balance, balance - amount.Amount);
        }
        text += (text.empty() ? "" : " ") + part;
    }
    _priceText->SetText(text);
    _balanceText->SetText(balanceChanges);
    // Hide the label if it is empty, so that the price lines up with the word "Buy" beside it.
    _balanceText->Object().SetActive(!balanceChanges.empty());
}

void BoostShopWindow::ProcessSystemInput(SystemInputEnum command) {
    if (IsBack(command)) {
        _closeCommand.Execute();
    } else if (command == SystemInputEnum::Ok) {
        // Clicks the button instead of executing the command, so the key takes the same route as a
        // tap.
        _buyButton->Click();
    } else {
        // The list turns the remaining input into a selection, which comes back through the
        // handler in BindSelection.
        _listView->ProcessInput(command);
    }
}

}  // namespace Quarro
