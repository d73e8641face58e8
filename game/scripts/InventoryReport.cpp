#include "game/scripts/InventoryReport.h"

#include "engine/base/Format.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scripts/ScriptRequests.h"
#include "engine/scripts/StateReport.h"
#include "game/app/values/CurrencyEnum.h"
#include "game/content/items/WorldItem.h"
#include "game/content/items/WorldsDatabase.h"
#include "game/economy/LevelRewardContainer.h"
#include "game/economy/shop/IBoostShopManager.h"
#include "game/ui/debug/DebugConsole.h"

#include <cstdlib>

namespace Quarro {

REGISTER_COMPONENT(InventoryReport);

void InventoryReport::Construct(IWalletToolsetProvider& wallet, IBoostsToolsetProvider& boosts,
                                ICollectionsToolsetProvider& collections, DebugConsole& console,
                                IBoostShopManager* shop) {
    UntilDestroyed.Run(RegisterWhenReady(wallet.GetToolsetAsync(), boosts.GetToolsetAsync(),
                                         collections.GetToolsetAsync(), console, shop),
                       "reporting the purse");
}

static bool GiveItem(ICollectionsToolset& collections, const std::string& itemId) {
    for (const auto& world : WorldsDatabase::Instance()->All()) {
        std::shared_ptr<const CollectableItem> item = world->GetCollectable(itemId);
        if (!item) continue;
        collections.AddReward(*world, {.ObjectsCollected = {{"asked " + itemId, item}}});
        return true;
    }
    return false;
}

// Adds currency, "Gold 100", or boosts, "Dynamite 2". "Gold -100" spends gold. Returns false if `argument`
// is a single word or starts with an unknown name, or if the player can't afford to spend that much.
static bool AddCurrencyOrBoosts(IWalletToolset& wallet, IBoostsToolset& boosts, std::string_view argument) {
    std::size_t space = argument.find(' ');
    if (space == std::string_view::npos) return false;
    int count = std::atoi(std::string(argument.substr(space)).c_str());
    if (auto boost = ParseEnum<BoostTypeEnum>(argument.substr(0, space))) {
        boosts.UnlockBoost(*boost);
        for (int i = 0; i < count; ++i) boosts.RestoreBoost(*boost);
        return true;
    }
    auto currency = ParseEnum<CurrencyEnum>(argument.substr(0, space));
    if (!currency) return false;
    if (count < 0) return wallet.Withdraw(CurrencyAmount{*currency, -count});
    wallet.Add(CurrencyAmount{*currency, count}, false);
    return true;
}

Task<> InventoryReport::RegisterWhenReady(Promise<IWalletToolset*> walletPromise,
                                          Promise<IBoostsToolset*> boostsPromise,
                                          Promise<ICollectionsToolset*> collectionsPromise,
                                          DebugConsole& console, IBoostShopManager* shop) {
    IWalletToolset* wallet = co_await walletPromise;
    IBoostsToolset* boosts = co_await boostsPromise;
    ICollectionsToolset* collections = co_await collectionsPromise;
    auto describe = [wallet, boosts] {
        std::string text;
        for (const auto& [currency, balance] : wallet->Currencies()) {
            int amount = balance.Value().Amount;
            if (amount > 0) text += Format("{0}purse {1} {2}", text.empty() ? "" : "\n", currency, amount);
        }
        for (const auto& boost : boosts->GetBoostsEnumerable()) {
            int count = boost.Value().Count();
            if (count > 0) text += Format("\nboost {0} {1}", boost.Value().Type(), count);
        }
        return text;
    };
    GetWorld().System<StateReport>().Add(describe).AddTo(UntilDestroyed);
    GetWorld()
        .System<ScriptRequests>()
        .Add("earn",
             [wallet, boosts](std::string_view argument) {
                 return AddCurrencyOrBoosts(*wallet, *boosts, argument);
             })
        .AddTo(UntilDestroyed);
    GetWorld()
        .System<ScriptRequests>()
        .Add("find",
             [collections](std::string_view item) { return GiveItem(*collections, std::string(item)); })
        .AddTo(UntilDestroyed);
    auto addCurrencyAction = [&](const char* name, CurrencyAmount amount) {
        console.Register(name, [wallet, amount] { wallet->Add(amount, false); }).AddTo(UntilDestroyed);
    };
    addCurrencyAction("+10 energy", {CurrencyEnum::Energy, 10});
    addCurrencyAction("+100 gold", {CurrencyEnum::Gold, 100});
    addCurrencyAction("+10 crystals", {CurrencyEnum::Crystal, 10});
    // Adds a boost of the kind selected in the boost shop.
    if (shop) console.Register("+1 boost", [shop] { shop->TEST_Buy().Execute(); }).AddTo(UntilDestroyed);
}

}  // namespace Quarro
