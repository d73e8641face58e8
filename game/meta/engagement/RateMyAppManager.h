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

// Has the store ask who has won many stars what he thinks of the game: on the map, until he has answered.
class RateMyAppManager {
public:
    static constexpr int StarsRequirements = 20;
    static constexpr double RequestDelay = 3;

    void Construct(AppModel& app, IWalletToolsetProvider& wallets, StoreRating& store,
                   Preferences& preferences, const Device& device);

    // Kept for all later starts.
    bool Rated() const;
    // Whatever the store would like: it never asks.
    void DisableRatingRequest() { _store->Disable(); }

private:
    Task<> CheckStars();

    AppModel* _app = nullptr;
    IWalletToolsetProvider* _wallets = nullptr;
    StoreRating* _store = nullptr;
    Preferences* _preferences = nullptr;
    // Until the next start.
    bool _isPostponed = false;
    Subscription _asking;
    Disposables _disposables;
};

}  // namespace Quarro
