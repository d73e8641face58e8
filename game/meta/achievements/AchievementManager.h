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

// Keeps the player's feats: sees when one is done, tells the games service, and pays for it. App-wide.
class AchievementManager {
public:
    static constexpr const char* StorageName = "data6";

    ~AchievementManager() { SaveProgress(false); }
    void Construct(IEncryptedObjectStorage& storage, ISocialManager& social, IWalletToolsetProvider& wallets,
                   InventoryManager& inventory, IAppValidationModel& validation, Device& device);

    AchievementProgressPromise GetProgressModelAsync() const { return _progressPromise; }
    EventCounterPromise GetEventsModelAsync() const { return _eventsPromise; }
    AchievementsUiPromise GetUiModelAsync() const { return _uiPromise; }

    // Pays for one that is done, once. It must be one of the database's.
    Command<const AchievementItem*> CollectReward;
    // Begins all feats anew. Nobody may: the games service would still know the old ones.
    Command<> ResetAllAchievements{false};
    // Throws `std::out_of_range` for a feat that is none of the game's.
    ReadOnlyProperty<AchievementProgressData> GetDetailedProgress(const AchievementItem& item) const {
        return _progressDict.at(item.ResourceId);
    }

private:
    Task<> Initialize();
    Task<> CreateModels();
    int CountRewards() const;

    void BindReset();
    void BindSave(Device& device);
    void BindReports();
    void WatchProgress();

    // If something has changed, or in any case.
    void SaveProgress(bool forceSave);
    // Answers whether the disk has taken them.
    Task<bool> WriteModels();
    Task<> SetAchievementComplete(const AchievementItem& achievement);
    Task<> ReportMissing();
    Task<> Collect(const AchievementItem& achievement);

    IEncryptedObjectStorage* _storage = nullptr;
    ISocialManager* _social = nullptr;
    IWalletToolsetProvider* _wallets = nullptr;
    InventoryManager* _inventory = nullptr;
    IAppValidationModel* _validation = nullptr;
    Device* _device = nullptr;

    std::shared_ptr<const AchievementGroupDatabase> _achievements;
    // Of the feats, and of what they count.
    std::pair<std::unique_ptr<AchievementProgressModel>, std::unique_ptr<EventCounterModel>> _models;
    std::optional<AchievementsUiModel> _uiModel;
    AchievementProgressPromise _progressPromise;
    EventCounterPromise _eventsPromise;
    AchievementsUiPromise _uiPromise;

    std::unordered_map<std::string, ReadOnlyProperty<AchievementProgressData>> _progressDict;
    // Something has changed since the last write.
    bool _isDataDirty = false;
    bool _isReporting = false;
    Disposables _disposables;
};

}  // namespace Quarro
