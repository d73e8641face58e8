/*
 * Runs the boost shop without any UI: it follows the selected boost, decides which buy commands
 * are enabled, and carries out purchases. A buy command goes through Begin to ProcessBuy, which
 * has Pay collect the price and then grants the boost. `_isBuying` spans the whole of this,
 * including the wait for the player's confirmation, and disables both paid commands meanwhile.
 */
#include "game/economy/shop/BoostShopManager.h"

#include "engine/flow/Operators.h"
#include "game/app/values/CurrencyEnum.h"
#include "game/economy/FormulaDatabase.h"

namespace Quarro {

void BoostShopManager::Construct(IBoostsToolsetProvider& boosts, IWalletToolsetProvider& wallet) {
    // Both promises must be stored before Bind starts, as it awaits them.
    _boostsPromise = boosts.GetToolsetAsync();
    _walletPromise = wallet.GetToolsetAsync();
    _disposables.Run(Bind(), "opening the boost shop");
    _buy.Subscribe([this] { Begin(PurchaseTypeEnum::Craft); }).AddTo(_disposables);
    _buyForCrystals.Subscribe([this] { Begin(PurchaseTypeEnum::Crystals); }).AddTo(_disposables);
    _testBuy.Subscribe([this] { Begin(PurchaseTypeEnum::Free); }).AddTo(_disposables);
}

Task<> BoostShopManager::Bind() {
    IBoostsToolset* boosts = co_await _boostsPromise;
    auto all = boosts->GetBoostsEnumerable();
    // Without boosts there is nothing to select, so the conditions of the buy commands are never
    // computed.
    if (all.empty()) co_return;
    _selectedType.Set(all.front().Value().Type());
    (_selectedType | Select([boosts](BoostTypeEnum type) { return boosts->ObserveBoost(type).AsStream(); }) |
     SwitchLatest())
        .Subscribe([this](const BoostData& boost) { _selectedData.Set(boost); })
        .AddTo(_disposables);

    IWalletToolset* wallet = co_await _walletPromise;
    CombineLatest(_selectedData, _isBuying, wallet->Currencies())
        .Subscribe(
            [this, wallet](const BoostData&, bool, const CurrencyLimitedAmount&) { UpdateCanBuy(*wallet); })
        .AddTo(_disposables);
}

void BoostShopManager::UpdateCanBuy(const IWalletToolset& wallet) {
    const BoostData& boost = _selectedData.Value();
    // The player mustn't pay for a boost that no longer fits into the bag.
    bool isPurchasePossible = !_isBuying.Value() && !boost.IsFull();
    _canBuy.Set(isPurchasePossible && wallet.Enough(boost.GetSettings().Price()));
    // The crystal balance isn't checked here; the withdrawal in Pay decides. A locked boost can
    // only be bought at its normal price.
    _canBuyForCrystals.Set(isPurchasePossible && boost.IsUnlocked());
}

void BoostShopManager::Begin(PurchaseTypeEnum type) {
    // The test command has no condition of its own, so this check is what keeps it from starting a
    // second purchase.
    if (!_isBuying.Value()) _disposables.Run(ProcessBuy(type), "buying a boost");
}

Task<> BoostShopManager::ProcessBuy(PurchaseTypeEnum type) {
    _isBuying.Set(true);
    // Resets the flag however the coroutine ends, be it a full bag, a refused payment or an
    // exception.
    Subscription buying = Subscription::OnEnd([this] { _isBuying.Set(false); });
    // A copy, because the player may select another boost while the payment is pending; he must
    // get the one he pays for.
    BoostData boost = _selectedData.Value();
    if (boost.IsFull() || !co_await Pay(type, boost)) co_return;
    IBoostsToolset* boosts = co_await _boostsPromise;
    boosts->UnlockBoost(boost.Type());
    boosts->RestoreBoost(boost.Type());
}

Task<bool> BoostShopManager::Pay(PurchaseTypeEnum type, BoostData boost) {
    if (type == PurchaseTypeEnum::Free) co_return true;
    IWalletToolset::Price price = boost.GetSettings().Price();
    if (type == PurchaseTypeEnum::Crystals) {
        CurrencyAmount crystals = FormulaDatabase::Convert(price, CurrencyEnum::Crystal);
        // Asks before touching the wallet, so declining costs nothing.
        if (!co_await Last(_confirmBuyForCrystals.Execute(crystals))) co_return false;
        // The converted amount replaces the whole price, so no other currency is withdrawn.
        price = {crystals};
    }
    IWalletToolset* wallet = co_await _walletPromise;
    co_return co_await First(wallet->ObservableWithdraw(price));
}

}  // namespace Quarro
