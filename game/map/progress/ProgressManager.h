#pragma once

#include "engine/flow/Disposables.h"
#include "engine/flow/Task.h"
#include "game/app/storage/DelayedSave.h"
#include "game/content/catalogs/ILevelCatalog.h"
#include "game/map/progress/MapProgressModel.h"

#include <map>
#include <memory>
#include <optional>
#include <vector>

namespace Quarro {

class IAppValidationModel;
class IEncryptedObjectStorage;
class IReadonlyCatalogProvider;

// Loads and saves the player's progress on the maps, one record per progress id, and opens the next stage
// when a portal is complete. App-wide.
class ProgressManager {
public:
    // One map's progress; null while it is being loaded. A reset replaces the model.
    using MapProgressProperty = ReadOnlyProperty<Held<MapProgressModel>>;

    static std::string EncryptionKey();

    ProgressManager();
    virtual ~ProgressManager();
    void Construct(const IAppValidationModel& validation, IEncryptedObjectStorage& storage,
                   const IReadonlyCatalogProvider& catalogs, Device& device);

    // Returns the progress on the stage's map. Waits until saved data can be read. Progress on a map without
    // a progress id is never saved.
    virtual Task<MapProgressProperty> GetMapAsync(std::shared_ptr<ILevelCatalog> catalog,
                                                  std::shared_ptr<const StageItem> stage);
    // Returns the progress on all maps, in the order of the stages.
    Task<std::vector<MapProgressProperty>> GetAllMapsAsync(std::shared_ptr<ILevelCatalog> catalog);
    // Saves a map's progress without waiting for more changes. Returns whether it is on disk; true if
    // that progress isn't loaded, since there is nothing to save.
    Promise<bool> SaveNow(const std::string& progressId);
    // Deletes the progress on all maps, so that they start over.
    Task<> DeleteProgressAsync();

private:
    // Holds one map's progress. The slot stays when a reset replaces the model in it.
    struct Slot {
        Property<Held<MapProgressModel>> Model;
        std::optional<DelayedSave> Save;
        Subscription ChangeSubscription;
    };
    // Identifies a map without a progress id by its catalog and stage.
    using PlaceholderKey = std::pair<const ILevelCatalog*, std::string>;

    Slot& GetOrCreate(const PlaceholderKey& key, const std::string& progressId);
    Task<> LoadIntoSlot(Slot& slot, std::shared_ptr<const StageItem> stage, std::string progressId);
    void SetModel(Slot& slot, std::shared_ptr<const StageItem> stage, const MapProgressData& record);
    Task<> BindCatalogProgress(std::shared_ptr<ILevelCatalog> catalog);

    const IAppValidationModel* _validation = nullptr;
    IEncryptedObjectStorage* _storage = nullptr;
    Device* _device = nullptr;
    std::map<std::string, std::unique_ptr<Slot>> _slots;
    std::map<PlaceholderKey, std::unique_ptr<Slot>> _placeholders;
    Disposables _disposables;
};

}  // namespace Quarro
