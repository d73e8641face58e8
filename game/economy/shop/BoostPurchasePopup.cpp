/*
 * Shows the shop's requests to pay in crystals and answers them with true or false. One request
 * waits at a time in `_request`: Ask stores it, Show fills and opens the window, and Answer takes
 * it out and completes it. Buying, going back, a newer request and destruction all end in Answer,
 * so the purchase that awaits the result can go on.
 */
#include "game/economy/shop/BoostPurchasePopup.h"

#include "engine/flow/Operators.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/ui/UiImage.h"
#include "game/app/UiBindings.h"
#include "game/app/values/CurrencyEnum.h"
#include "game/economy/TextExtensions.h"
#include "game/input/SystemInputEnum.h"
#include "game/services/localization/FontLocalization.h"
#include "game/services/localization/TranslationManager.h"
#include "game/ui/buttons/AdvancedButtonWrapper.h"

namespace Quarro {

REGISTER_COMPONENT(BoostPurchasePopup);

void BoostPurchasePopup::Describe(Description<BoostPurchasePopup>& fields) {
    fields.Include<UiCanvas>()
        .Require("Title", &BoostPurchasePopup::_title)
        .Require("Price", &BoostPurchasePopup::_price)
        .Require("BuyButton", &BoostPurchasePopup::_buyButton)
        .Require("Icon", &BoostPurchasePopup::_icon)
        .Require("GoldHint", &BoostPurchasePopup::_goldHint);
}

void BoostPurchasePopup::Construct(IBoostShopManager& shop, IWalletToolsetProvider& wallet) {
    _shop = &shop;
    UntilDestroyed.Run(Bind(wallet.GetToolsetAsync()), "asking for crystals");
}

Task<> BoostPurchasePopup::Bind(Promise<IWalletToolset*> wallet) {
    // Must be set before the subscriptions below, as Show and UpdateCanBuy use the wallet without
    // checking for null.
    _wallet = co_await wallet;
    _shop->ConfirmBuyForCrystals()
        .Subscribe([this](const Request& request) { Ask(request); })
        .AddTo(UntilDestroyed);
    // Shows a request that came while the window was closing.
    (Contract->OnClosed | Later(1, TimeKind::Frames)).Subscribe([this] { Show(); }).AddTo(UntilDestroyed);
    CombineLatest(Contract->State, _wallet->GetCurrency(CurrencyEnum::Crystal))
        .Subscribe([this](CanvasStage, const CurrencyLimitedAmount&) { UpdateCanBuy(); })
        .AddTo(UntilDestroyed);
    _buyCommand
        .Subscribe([this] {
            // Starts closing before answering, so if the answer leads to a new request at once,
            // Show leaves that one for the handler of OnClosed.
            Contract->Close();
            Answer(true);
        })
        .AddTo(UntilDestroyed);
    BindTo(_buyCommand, *_buyButton).AddTo(UntilDestroyed);
}

void BoostPurchasePopup::Ask(const Request& request) {
    // A request that is still waiting is refused first; otherwise overwriting it would leave its
    // purchase without an answer.
    Answer(false);
    _request = request;
    Show();
}

void BoostPurchasePopup::Show() {
    // While the window is closing, the request just stays in `_request`.
    if (!_request || State() == CanvasStage::Closing) return;
    const BoostItem& item = _shop->SelectedBoostData().Value().GetItem();
    _title->SetText(Corvane::SDK::Localization::TranslationManager::GetTranslation(item.TranslationKey));
    TextExtensions::SetCurrency(*_price, _request->Parameter);
    _icon->SetSprite(item.Icon.TryLoad());
    // This is the boost's normal price, not the crystal amount of the request.
    const IWalletToolset::Price price = _shop->SelectedBoostData().Value().GetSettings().Price();
    bool isInGold = std::ranges::all_of(
        price, [](CurrencyEnum currency) { return currency == CurrencyEnum::Gold; },
        &CurrencyAmount::Currency);
    _goldHint->SetActive(isInGold && _wallet->Enough(price));
    Contract->Open();
    // If the window was already open, its stage doesn't change, so the button has to be updated
    // for the new amount here.
    UpdateCanBuy();
}

void BoostPurchasePopup::UpdateCanBuy() {
    _canBuy.Set(State() == CanvasStage::Opened && _request && _wallet->Enough(_request->Parameter));
}

void BoostPurchasePopup::Answer(bool isConfirmed) {
    // Emptied before answering, so that code run by the answer can store a new request without it
    // being lost, and no request is answered twice.
    std::optional<Request> request = std::exchange(_request, std::nullopt);
    if (!request) return;
    request->Next(isConfirmed);
    // The shop awaits the last value of the operation, which is known only once it completes.
    request->Complete();
}

void BoostPurchasePopup::ProcessSystemInput(SystemInputEnum command) {
    if (IsBack(command)) {
        // If the window refuses to close, the request stays open and can still be confirmed.
        if (!Contract->Close()) return;
        Answer(false);
    } else if (command == SystemInputEnum::Ok) {
        _buyButton->Click();
    }
}

void BoostPurchasePopup::OnDestroyed() { Answer(false); }

}  // namespace Quarro
