/*
 * Loads the saved inventory, or makes a new one, and then hands out the model and the toolsets
 * through promises. `Construct` starts `Prepare` as a task; if `Load` throws, all three promises
 * fail with its error. Later changes to the model request a delayed save, while `OpenDeal` writes
 * at once. Both ways go through `Write`.
 */
#include "game/economy/inventory/InventoryManager.h"

#include "engine/data/TypeRegistry.h"
#include "game/app/storage/IAppValidationModel.h"
#include "game/app/storage/IEncryptedObjectStorage.h"
#include "game/app/storage/StorageSettings.h"
#include "game/economy/EnergySettings.h"

namespace Quarro {

std::string InventoryManager::EncryptionKey() { return StorageSettings::Instance()->InventoryKey; }

// The task can outlast this call and holds only references, so the arguments must stay alive.
void InventoryManager::Construct(EnergySettings& energySettings, IEncryptedObjectStorage& storage,
                                 IAppValidationModel& validation, Device& device) {
    _disposables.Run(Prepare(energySettings, storage, validation, device), "preparing the inventory");
}

Task<> InventoryManager::Prepare(EnergySettings& energySettings, IEncryptedObjectStorage& storage,
                                 IAppValidationModel& validation, Device& device) {
    try {
        co_await Load(energySettings, storage, validation);
    } catch (...) {
        // Code that awaits the inventory must get the error too.
        _modelPromise.Fail(std::current_exception());
        IBoostsToolsetProvider::_toolsetPromise.Fail(std::current_exception());
        ICollectionsToolsetProvider::_toolsetPromise.Fail(std::current_exception());
        throw;
    }
    _storage = &storage;
    _delayedSave.emplace(device, [this] { return Write(); });
    // Subscribes only after `Load`, so what `Validate` and `ResetAll` change there doesn't request
    // a save.
    _model->AsStream().Subscribe([this] { _delayedSave->Request(); }).AddTo(_disposables);
    _boosts.emplace(*_model);
    _collections.emplace(*_model);
    // The promises come last, since code that waits for them may use the toolsets, deals and
    // `SaveNow` right away.
    _modelPromise.Set(_model.get());
    IBoostsToolsetProvider::_toolsetPromise.Set(&*_boosts);
    ICollectionsToolsetProvider::_toolsetPromise.Set(&*_collections);
}

Promise<bool> InventoryManager::Write() {
    // Leave out an empty list of deals, as older versions of the game don't know that field.
    Json record;
    for (const Json::Member& member : ToJson(*_model).AsObject()) {
        if (member.Name != "Deals" || !_model->Deals.empty()) record.Add(member.Name, member.Value);
    }
    return _storage->WriteAsync(SlotName, record, EncryptionKey());
}

void InventoryManager::SaveNow() {
    if (_delayedSave) _delayedSave->SaveNow();
}

Promise<bool> InventoryManager::OpenDeal(const std::string& deal) {
    // The note is written together with the rest of the model, including a payment made before
    // this call.
    _model->Deals.insert(deal);
    return Write();
}

void InventoryManager::FinishDeal(const std::string& deal) {
    // `Deals` is a plain set that nothing watches, so the save must be requested here.
    if (_model->Deals.erase(deal) > 0) _delayedSave->Request();
}

void InventoryManager::FinishDeal(const std::string& deal, Promise<bool> isSavedPromise) {
    // Everything is passed as a parameter because a coroutine keeps copies of its parameters,
    // whereas captures would vanish with the lambda when this method returns.
    auto finish = [](InventoryManager* self, std::string deal, Promise<bool> isSavedPromise) -> Task<> {
        if (co_await isSavedPromise) self->FinishDeal(deal);
    };
    _disposables.Run(finish(this, deal, isSavedPromise), "finishing a deal");
}

Task<> InventoryManager::Load(EnergySettings& energySettings, IEncryptedObjectStorage& storage,
                              IAppValidationModel& validation) {
    co_await validation.ValidationPromise();
    // `Validate` and `ResetAll` need the energy limit and a new player's energy from these settings.
    co_await energySettings.WaitUntilReady();
    _model = co_await storage.ReadAsync<std::unique_ptr<InventoryModel>>(SlotName, EncryptionKey());
    // If the saved inventory can't be read, save nothing at all: new progress wouldn't match it.
    if (!storage.CanSave(SlotName)) storage.StopSaving();
    bool isNew = !_model;
    if (isNew) _model = std::make_unique<InventoryModel>();
    // Must run before `ResetAll`, which goes through the maps that this fills and reads the energy
    // settings that it stores.
    _model->Validate(energySettings);
    if (isNew) _model->ResetAll();
}

}  // namespace Quarro
