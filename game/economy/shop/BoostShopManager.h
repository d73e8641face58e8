#pragma once

#include "engine/flow/Disposables.h"
#include "engine/flow/Task.h"
#include "game/economy/inventory/IBoostsToolset.h"
#include "game/economy/inventory/IWalletToolset.h"
#include "game/economy/shop/IBoostShopManager.h"

namespace Quarro {

class BoostShopManager : public IBoostShopManager {
public:
    void Construct(IBoostsToolsetProvider& boosts, IWalletToolsetProvider& wallet);

    Command<>& OpenShop() override { return _openShop; }
    Command<>& CloseShop() override { return _closeShop; }
    Command<>& Buy() override { return _buy; }
    Command<>& BuyForCrystals() override { return _buyForCrystals; }
    Command<>& TEST_Buy() override { return _testBuy; }
    ReactiveOperation<CurrencyAmount, bool>& ConfirmBuyForCrystals() override {
        return _confirmBuyForCrystals;
    }
    ReadOnlyProperty<BoostData> SelectedBoostData() const override { return _selectedData; }
    Property<BoostTypeEnum>& SelectedBoostType() override { return _selectedType; }

private:
    // How a boost is paid for. `Craft`: at the price of its upgrade level. `Crystals`: with that price
    // converted to crystals. `Free`: not at all.
    enum class PurchaseTypeEnum { Craft = 0, Crystals = 1, Free = 2 };

    Task<> Bind();
    void UpdateCanBuy(const IWalletToolset& wallet);
    void Begin(PurchaseTypeEnum type);
    Task<> ProcessBuy(PurchaseTypeEnum type);
    Task<bool> Pay(PurchaseTypeEnum type, BoostData boost);

    Promise<IBoostsToolset*> _boostsPromise;
    Promise<IWalletToolset*> _walletPromise;

    Property<BoostTypeEnum> _selectedType;
    Property<BoostData> _selectedData{BoostData(BoostTypeEnum::Dynamite)};
    // Whether a purchase is in progress. There can be only one at a time.
    Property<bool> _isBuying;
    Property<bool> _canBuy;
    Property<bool> _canBuyForCrystals;

    Command<> _openShop;
    Command<> _closeShop;
    Command<> _buy{_canBuy.AsReadOnly()};
    Command<> _buyForCrystals{_canBuyForCrystals.AsReadOnly()};
    Command<> _testBuy;
    ReactiveOperation<CurrencyAmount, bool> _confirmBuyForCrystals;
    Disposables _disposables;
};

}  // namespace Quarro
