#pragma once

#include "engine/flow/Task.h"
#include "engine/scene/ComponentType.h"
#include "game/economy/collections/ICollectionsToolset.h"
#include "game/economy/inventory/IBoostsToolset.h"
#include "game/economy/inventory/IWalletToolset.h"

namespace Quarro {

class DebugConsole;
class IBoostShopManager;

// Reports the player's belongings to scripts: "purse Gold 12", "boost Dynamite 2". "ask earn Gold 100" gives
// him gold, and "ask find dog-head" a piece of a collection. `DebugConsole` gets actions for free currency
// and boosts. Not used in levels, where these lines would only clutter the report.
class InventoryReport : public ComponentOf<InventoryReport> {
public:
    void Construct(IWalletToolsetProvider& wallet, IBoostsToolsetProvider& boosts,
                   ICollectionsToolsetProvider& collections, DebugConsole& console, IBoostShopManager* shop);

private:
    Task<> RegisterWhenReady(Promise<IWalletToolset*> walletPromise, Promise<IBoostsToolset*> boostsPromise,
                             Promise<ICollectionsToolset*> collectionsPromise, DebugConsole& console,
                             IBoostShopManager* shop);
};

}  // namespace Quarro
