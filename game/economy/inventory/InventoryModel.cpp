/*
 * Holds what the player owns and brings the saved record in line with the game's databases.
 * `Validate` adds missing entries, drops boosts that no longer exist and updates limits. Then it
 * watches the properties, so that later changes reach `AsStream`. The record of picked-up items is
 * a plain map that can't be watched, so `CollectObject` reports its change itself.
 */
#include "game/economy/inventory/InventoryModel.h"

#include "engine/data/Describe.h"
#include "engine/data/PropertyKind.h"
#include "engine/flow/Operators.h"
#include "game/app/values/CurrencyEnum.h"
#include "game/content/items/WorldsDatabase.h"
#include "game/content/items/boosts/BoostsDatabase.h"
#include "game/economy/EnergySettings.h"

#include <algorithm>

namespace Quarro {

namespace {

// Returns null if the item belongs to no collection.
std::shared_ptr<const CollectionItem> FindCollectionOf(const std::string& itemId) {
    auto isItem = [&](const auto& element) { return element->ResourceId == itemId; };
    for (const auto& world : WorldsDatabase::Instance()->All()) {
        for (const auto& collection : world->GetCollections().All()) {
            if (std::ranges::any_of(collection->Elements, isItem)) return collection;
        }
    }
    return nullptr;
}

}  // namespace

// These names are the keys of the saved record, and some differ from the fields: `CollectionViews`
// holds `Collections`. Renaming one would cut existing saves off from it.
// `InventoryManager::Write` also looks for `Deals` by name.
void InventoryModel::Describe(Description<InventoryModel>& fields) {
    fields.Add("Currencies", &InventoryModel::CurrenciesDict)
        .Add("Boosts", &InventoryModel::BoostsDict)
        .Add("LastEnergy", &InventoryModel::LastEnergy)
        .Add("CollectedObjects", &InventoryModel::WorldObjectsCollected)
        .Add("CollectionViews", &InventoryModel::Collections)
        .Add("Deals", &InventoryModel::Deals);
}

void InventoryModel::Validate(const EnergySettings& energySettings) {
    // Kept for later resets, so the settings must outlive the model.
    _energySettings = &energySettings;
    ReconcileCurrencies();
    ReconcileBoosts();
    ReconcileCollections();
    // Watching starts after the reconciling, so that the corrections above aren't reported as
    // changes.
    for (const auto& [type, boost] : BoostsDict) Watch(boost);
    for (const auto& [currency, balance] : CurrenciesDict) Watch(balance);
    for (const auto& [id, collection] : Collections) Watch(collection);
}

// A property emits its current value on subscription. `Skip(1)` drops it, so that only later
// changes count. Watching a property twice would report each change twice.
void InventoryModel::Watch(const auto& property) {
    (property | Skip(1)).Subscribe([this] { _changed.Next(); }).AddTo(_disposables);
}

void InventoryModel::ReconcileCurrencies() {
    for (CurrencyEnum currency : EnumValues<CurrencyEnum>()) CurrenciesDict.try_emplace(currency);
    // Takes the currency from the key, as a balance just created above holds only a default value.
    for (auto& [currency, balance] : CurrenciesDict)
        balance.Set({currency, balance.Value().Amount, balance.Value().Limit});
    auto setLimit = [this](CurrencyEnum currency, int limit) {
        Property<CurrencyLimitedAmount>& balance = CurrenciesDict[currency];
        balance.Set(balance.Value().WithLimit(limit));
    };
    setLimit(CurrencyEnum::Gold, GoldLimit);
    setLimit(CurrencyEnum::Crystal, CryLimit);
    setLimit(CurrencyEnum::Energy, _energySettings->EnergyLimit);
}

void InventoryModel::ReconcileBoosts() {
    auto boosts = BoostsDatabase::Instance();
    std::erase_if(BoostsDict, [&](const auto& boost) { return !boosts->GetItem(boost.first); });
    for (const auto& item : boosts->All()) BoostsDict.try_emplace(item->Type(), BoostData(item->Type()));
}

void InventoryModel::ReconcileCollections() {
    for (const auto& world : WorldsDatabase::Instance()->All()) {
        for (const auto& collection : world->GetCollections().All()) {
            if (!collection->CanBeAssembled) continue;
            auto [entry, isNew] = Collections.try_emplace(collection->ResourceId);
            // Existing progress is given the collection's current elements instead of being
            // started anew. Entries for collections that are no longer in the database are left
            // alone.
            entry->second.Set(isNew ? CollectionData(*collection)
                                    : entry->second.Value().SetElements(collection->Elements));
        }
    }
}

void InventoryModel::ResetAll() {
    ResetCurrencies();
    ResetCollected();
    ResetBoosts();
}

void InventoryModel::ResetCurrencies() {
    for (auto& [currency, balance] : CurrenciesDict) {
        // A new player can start above the limit: with a limit of 30 and 20 extra, he gets 50.
        // `WalletToolset::CheckEnergy` treats that as full, so nothing is restored until he drops
        // below 30.
        int amount = currency == CurrencyEnum::Energy
                         ? _energySettings->EnergyLimit + _energySettings->ExtraStartingEnergy
                         : 0;
        balance.Set({currency, amount, balance.Value().Limit});
    }
}

void InventoryModel::ResetBoosts() {
    // Sets the existing properties rather than rebuilding the map, so that their observers stay
    // subscribed.
    for (auto& [type, boost] : BoostsDict) boost.Set(BoostData(type));
}

void InventoryModel::CollectObject(const WorldObjectCollectedData& data) {
    std::shared_ptr<const CollectionItem> collection = FindCollectionOf(data.ItemId);
    // The new item is recorded only at the end of this method, so it is compared directly. For
    // elements A, B and C, with A and B picked up before, collecting C completes the collection.
    auto isFound = [&](const auto& element) {
        return element->ResourceId == data.ItemId || IsItemCollected(element->ResourceId);
    };
    if (collection && collection->CanBeAssembled && std::ranges::all_of(collection->Elements, isFound)) {
        Property<CollectionData>& progress = GetOrCreateCollection(*collection);
        progress.Set(progress.Value().SetCollected());
    }
    WorldObjectsCollected[data.WorldId][data.ObjectId] = data.ItemId;
    _changed.Next();
}

bool InventoryModel::IsItemCollected(const std::string& itemId) const {
    return std::ranges::any_of(WorldObjectsCollected, [&](const auto& world) {
        return std::ranges::any_of(world.second, [&](const auto& object) { return object.second == itemId; });
    });
}

Property<CollectionData>& InventoryModel::GetOrCreateCollection(const CollectionItem& collection) {
    auto [entry, isNew] = Collections.try_emplace(collection.ResourceId);
    // `Validate` watched only the entries that existed then, so a new one must be watched here. As
    // `Set` comes first, creating the entry isn't reported as a change.
    if (isNew) {
        entry->second.Set(CollectionData(collection));
        Watch(entry->second);
    }
    return entry->second;
}

}  // namespace Quarro
