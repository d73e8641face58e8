#include "game/map/progress/ProgressManager.h"

#include "engine/base/Log.h"
#include "engine/flow/Operators.h"
#include "engine/flow/TaskCombinators.h"
#include "game/app/StreamOperators.h"
#include "game/app/storage/IAppValidationModel.h"
#include "game/app/storage/IEncryptedObjectStorage.h"
#include "game/app/storage/StorageSettings.h"
#include "game/content/catalogs/ICatalogProvider.h"
#include "game/content/items/StagesDatabase.h"

#include <stdexcept>

namespace Quarro {

std::string ProgressManager::EncryptionKey() { return StorageSettings::Instance()->ProgressKey; }

ProgressManager::ProgressManager() = default;
ProgressManager::~ProgressManager() = default;

void ProgressManager::Construct(const IAppValidationModel& validation, IEncryptedObjectStorage& storage,
                                const IReadonlyCatalogProvider& catalogs, Device& device) {
    _validation = &validation;
    _storage = &storage;
    _device = &device;
    for (const auto& catalogProperty : {catalogs.Production(), catalogs.Local()}) {
        (catalogProperty | WhereNotNull())
            .Subscribe([this](const std::shared_ptr<ILevelCatalog>& catalog) {
                if (HasMap(catalog->Options()))
                    _disposables.Run(BindCatalogProgress(catalog), "opening stages");
            })
            .AddTo(_disposables);
    }
}

ProgressManager::Slot& ProgressManager::GetOrCreate(const PlaceholderKey& key,
                                                    const std::string& progressId) {
    auto found = progressId.empty() ? _slots.end() : _slots.find(progressId);
    if (found != _slots.end()) return *found->second;
    std::unique_ptr<Slot>& placeholder = _placeholders[key];
    if (!placeholder) placeholder = std::make_unique<Slot>();
    if (progressId.empty()) return *placeholder;
    // If the map had no progress id until now, its placeholder becomes the slot, so that code already
    // watching the placeholder sees the progress.
    std::unique_ptr<Slot> slot = std::move(placeholder);
    _placeholders.erase(key);
    return *(_slots[progressId] = std::move(slot));
}

Task<ProgressManager::MapProgressProperty> ProgressManager::GetMapAsync(
    std::shared_ptr<ILevelCatalog> catalog, std::shared_ptr<const StageItem> stage) {
    co_await _validation->ValidationPromise();
    ILevelCatalog::MapPointer map = co_await catalog->LoadMapAsync(stage->ResourceId, false);
    std::string progressId = map ? map->ProgressId() : "";
    bool hadSlot = !progressId.empty() && _slots.contains(progressId);
    Slot& slot = GetOrCreate({catalog.get(), stage->ResourceId}, progressId);
    if (hadSlot) co_return slot.Model;
    if (progressId.empty()) {
        if (map) {
            Log::Error("Unable to load progress for " + catalog->Label() + " catalog, " + stage->ResourceId +
                       ". ProgressId is empty! Loading placeholder...\n"
                       "To fix this error please fill in ProgressId in the catalog inspector.");
        }
        slot.Model.Set(MakeHeld<MapProgressModel>(stage, MapProgressData::GenerateNew("")));
    } else {
        co_await LoadIntoSlot(slot, stage, progressId);
    }
    co_return slot.Model;
}

Task<std::vector<ProgressManager::MapProgressProperty>> ProgressManager::GetAllMapsAsync(
    std::shared_ptr<ILevelCatalog> catalog) {
    std::vector<Task<MapProgressProperty>> maps;
    for (const auto& stage : StagesDatabase::Instance()->All()) maps.push_back(GetMapAsync(catalog, stage));
    co_return co_await WhenAll(std::move(maps));
}

Task<> ProgressManager::LoadIntoSlot(Slot& slot, std::shared_ptr<const StageItem> stage,
                                     std::string progressId) {
    MapProgressData record = co_await _storage->ReadAsync<MapProgressData>(
        progressId, MapProgressData::GenerateNew(progressId), EncryptionKey());
    // If this progress can't be read, nothing at all is saved from now on, so that the wallet on disk still
    // matches the progress on disk.
    if (!_storage->CanSave(progressId)) _storage->StopSaving();
    record.ProgressId = progressId;
    SetModel(slot, stage, record);
}

void ProgressManager::SetModel(Slot& slot, std::shared_ptr<const StageItem> stage,
                               const MapProgressData& record) {
    auto model = MakeHeld<MapProgressModel>(std::move(stage), record);
    if (!slot.Save) {
        slot.Save.emplace(*_device, [this, &slot] {
            MapProgressData latestRecord = slot.Model.Value()->CreateDump();
            return _storage->WriteAsync(latestRecord.ProgressId, latestRecord, EncryptionKey());
        });
    }
    slot.ChangeSubscription = model->ObserveAnyChange(false).Subscribe([&slot] { slot.Save->Request(); });
    slot.Model.Set(model);
}

Promise<bool> ProgressManager::SaveNow(const std::string& progressId) {
    auto slot = _slots.find(progressId);
    if (slot == _slots.end() || !slot->second->Save) {
        Promise<bool> alreadySaved;
        alreadySaved.Set(true);
        return alreadySaved;
    }
    // Changes are reported a frame later, so the latest may not have requested a save yet.
    slot->second->Save->Request();
    return slot->second->Save->SaveNow();
}

Task<> ProgressManager::DeleteProgressAsync() {
    co_await _validation->ValidationPromise();
    for (auto& [progressId, slot] : _slots) {
        if (!slot->Model.Value()) continue;
        // Saves at once, so that nothing of the old progress is written after it has been deleted.
        slot->ChangeSubscription.Dispose();
        slot->Save->SaveNow();
        _storage->DeleteAsync(progressId);
        SetModel(*slot, slot->Model.Value()->Stage, MapProgressData::GenerateNew(progressId));
    }
}

// Emits a map's current model while the map is locked, otherwise null. The stream mustn't hold the model: the
// model holds its listeners, so neither would ever be freed.
static Stream<MapProgressModel*> ObserveLockedModel(const ProgressManager::MapProgressProperty& map) {
    return map | WhereNotNull() | Select([](const Held<MapProgressModel>& model) {
               MapProgressModel* self = &*model;
               return model->IsUnlocked |
                      Select([self](bool isUnlocked) { return isUnlocked ? nullptr : self; });
           }) |
           SwitchLatest();
}

static Stream<bool> ObservePortalCompletion(const ProgressManager::MapProgressProperty& map) {
    return map | WhereNotNull() | Select([](const Held<MapProgressModel>& model) {
               return model->Portal |
                      Select([](const PortalProgressData& portal) { return portal.IsCompleted(); });
           }) |
           SwitchLatest();
}

Task<> ProgressManager::BindCatalogProgress(std::shared_ptr<ILevelCatalog> catalog) {
    std::vector<MapProgressProperty> maps = co_await GetAllMapsAsync(catalog);
    auto unlockIfDue = [](bool isDue, MapProgressModel* lockedMap) {
        if (isDue && lockedMap) lockedMap->SetUnlocked(true);
    };
    for (std::size_t i = 0; i < maps.size(); ++i) {
        // The first stage is always open.
        Stream<bool> isDue = i > 0 ? ObservePortalCompletion(maps[i - 1]) : ReadOnlyProperty(true).AsStream();
        CombineLatest(isDue, ObserveLockedModel(maps[i])).Subscribe(unlockIfDue).AddTo(_disposables);
    }
}

}  // namespace Quarro
