#pragma once

#include "engine/flow/Task.h"
#include "game/economy/inventory/IWalletToolset.h"
#include "game/meta/achievements/AchievementGroupDatabase.h"
#include "game/meta/achievements/AchievementProgressModel.h"
#include "game/meta/achievements/AchievementsUiModel.h"

#include <optional>

namespace Engine {
class Device;
}

namespace Quarro {

class IAppValidationModel;
class IEncryptedObjectStorage;
class InventoryManager;
class ISocialManager;

// Keeps the player's achievements: completes them, reports them and pays their rewards. App-wide.
class AchievementManager {
public:
    static constexpr const char* StorageName = "data6";

    ~AchievementManager() { SaveProgress(false); }
    void Construct(IEncryptedObjectStorage& storage, ISocialManager& social, IWalletToolsetProvider& wallets,
                   InventoryManager& inventory, IAppValidationModel& validation, Device& device);

    AchievementProgressPromise GetProgressModelAsync() const { return _progressPromise; }
    EventCounterPromise GetEventsModelAsync() const { return _eventsPromise; }
    AchievementsUiPromise GetUiModelAsync() const { return _uiPromise; }

    // Pays the reward of a completed achievement, once. The pointer must come from the database.
    Command<const AchievementItem*> CollectReward;
    // Resets all achievements. Always disabled, because the games service can't reset them.
    Command<> ResetAllAchievements{false};
    // Throws `std::out_of_range` if the achievement isn't in the database, or if the player's achievements
    // aren't loaded yet.
    ReadOnlyProperty<AchievementProgressData> GetDetailedProgress(const AchievementItem& item) const {
        return _progressDict.at(item.ResourceId);
    }

private:
    Task<> Initialize();
    Task<> CreateModels();
    int CountReadyRewards() const;
    AchievementProgressModel& States() const { return *_models.first; }
    EventCounterModel& Counters() const { return *_models.second; }

    void BindReset();
    void BindSave(Device& device);
    void BindAnnouncements();
    void WatchProgress();

    // Saves the models if something has changed, or if `forceSave` is true.
    void SaveProgress(bool forceSave);
    // Returns whether the models were written to disk.
    Task<bool> WriteModels();
    // Completes the achievement and reports it to the games service.
    Task<> SetAchievementComplete(const AchievementItem& achievement);
    Task<> ReportPendingAchievements();
    Task<> Collect(const AchievementItem& achievement);

    IEncryptedObjectStorage* _storage = nullptr;
    ISocialManager* _social = nullptr;
    IWalletToolsetProvider* _walletProvider = nullptr;
    InventoryManager* _inventory = nullptr;
    IAppValidationModel* _validation = nullptr;
    Device* _device = nullptr;

    std::shared_ptr<const AchievementGroupDatabase> _achievements;
    // The state of the achievements, and the counters behind them.
    std::pair<std::unique_ptr<AchievementProgressModel>, std::unique_ptr<EventCounterModel>> _models;
    std::optional<AchievementsUiModel> _uiModel;
    AchievementProgressPromise _progressPromise;
    EventCounterPromise _eventsPromise;
    AchievementsUiPromise _uiPromise;

    std::unordered_map<std::string, ReadOnlyProperty<AchievementProgressData>> _progressDict;
    // Whether something has changed since the last write.
    bool _isDataDirty = false;
    bool _isReporting = false;
    Disposables _disposables;
};

}  // namespace Quarro
