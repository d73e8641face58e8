#pragma once

#include "engine/flow/Disposables.h"
#include "engine/flow/Task.h"
#include "game/economy/inventory/IBoostsToolset.h"
#include "game/economy/inventory/IWalletToolset.h"

namespace Engine {
class World;
}

namespace Quarro {

// What scripts can ask of the player's purse and bag: "purse Gold 12", "boost Dynamite 2". "ask earn Gold 100"
// fills it. For scenes where he can buy something: in levels it would only be in the way.
class PurseReport {
public:
    void Construct(World& world, IWalletToolsetProvider& wallet, IBoostsToolsetProvider& boosts);

private:
    Task<> Begin(World& world, Promise<IWalletToolset*> wallet, Promise<IBoostsToolset*> boosts);

    Disposables _disposables;
};

}  // namespace Quarro
