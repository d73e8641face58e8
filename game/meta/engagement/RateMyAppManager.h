#pragma once

#include "engine/device/StoreRating.h"
#include "engine/flow/Disposables.h"
#include "engine/flow/Task.h"
#include "game/economy/inventory/IWalletToolset.h"

namespace Engine {
class Device;
class Preferences;
}  // namespace Engine

namespace Quarro {

class AppModel;

// Asks players with many stars to rate the game, in the store's own dialog. The dialog appears on the map, at
// most once per start of the game, until the player has answered. Never asks on TVs.
class RateMyAppManager {
public:
    static constexpr int StarsRequirements = 20;
    static constexpr double RequestDelay = 3;

    void Construct(AppModel& app, IWalletToolsetProvider& wallets, StoreRating& store,
                   Preferences& preferences, const Device& device);

    // Whether the player has answered, even if he refused. Stored in the preferences.
    bool Rated() const;
    // Stops all rating requests until the next start of the game, even those that the store makes by itself.
    void DisableRatingRequest() { _store->Disable(); }

private:
    Task<> AskForRating();

    AppModel* _app = nullptr;
    IWalletToolsetProvider* _walletProvider = nullptr;
    StoreRating* _store = nullptr;
    Preferences* _preferences = nullptr;
    // Whether the player has put the question off until the next start.
    bool _isPostponed = false;
    Subscription _requestTask;
    Disposables _disposables;
};

}  // namespace Quarro
