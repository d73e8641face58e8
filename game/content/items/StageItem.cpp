/*
 * Loads and releases what a stage's map shows, and finds the stage's items by id. `Load` calls
 * `LoadContent`, which fills the placeable databases, then the audio, then the graphics; `Unload`
 * drops those three. `GetPlaceable` depends on that loaded state, while ruins, collectables and
 * the selection view come from the asset's own fields and need no `Load`.
 */
#include "game/content/items/StageItem.h"

#include "engine/data/AssetType.h"
#include "engine/scene/Template.h"
#include "game/app/values/CurrencyEnum.h"
#include "game/content/items/InstantiateTemplate.h"

namespace Quarro {

REGISTER_ASSET(StageItem, "stages");

void StagePlaceableDatabaseInfo::Describe(Description<StagePlaceableDatabaseInfo>& fields) {
    fields.Add("Name", &StagePlaceableDatabaseInfo::Name).Add("Label", &StagePlaceableDatabaseInfo::Label);
}

void StageItem::Describe(Description<StageItem>& fields) {
    fields.Include<IdentifiableScriptable>()
        .Add("ArtifactPartsTotal", &StageItem::ArtifactPartsTotal)
        .Add("ArtifactCurrency", &StageItem::ArtifactCurrency)
        .Add("StarCurrency", &StageItem::StarCurrency)
        .Add("Worlds", &StageItem::Worlds)
        .Add("Ruins", &StageItem::Ruins)
        .Add("DatabasesInfo", &StageItem::DatabasesInfo)
        .Add("ViewRef", &StageItem::ViewRef)
        .Add("GraphicsSet", &StageItem::GraphicsSet)
        .Add("AudioSet", &StageItem::AudioSet);
}

Task<bool> StageItem::Load() const {
    if (!IsLoaded()) {
        try {
            LoadContent();
        } catch (...) {
            // Drops whatever was loaded before the failure, so that no databases or audio remain
            // without graphics.
            Unload();
            throw;
        }
    }
    co_return true;
}

void StageItem::LoadContent() const {
    _placeableDatabases.clear();
    // One database per entry, in the same order. `GetPlaceable` searches in that order, so the
    // first match wins if two kinds share an id.
    for (const StagePlaceableDatabaseInfo& info : DatabasesInfo)
        _placeableDatabases.emplace_back(info.Name).AddFolder(info.Label);
    _audioLayer = AudioSet.LoadOrThrow();
    // Must stay last: `IsLoaded` tests only `_graphics`, so it turns true once the rest is in
    // place.
    _graphics = GraphicsSet.LoadOrThrow();
}

void StageItem::Unload() const {
    _graphics = nullptr;
    _audioLayer = nullptr;
    _placeableDatabases.clear();
}

std::shared_ptr<const MapPlaceableItem> StageItem::GetPlaceable(std::string_view itemId) const {
    for (const StagePlaceableDatabase& database : _placeableDatabases) {
        if (auto item = database.GetItem(itemId)) return item;
    }
    return nullptr;
}

std::shared_ptr<const RuinItem> StageItem::GetRuinItem(std::string_view ruinId) const {
    auto found = std::ranges::find(Ruins, ruinId,
                                   [](const auto& ruin) -> std::string_view { return ruin->ResourceId; });
    return found == Ruins.end() ? nullptr : *found;
}

// Gathers the collectables from each world on first use and keeps them. `Unload` leaves them
// alone, since the worlds supply them without being loaded.
const CollectableDatabase& StageItem::GetCollectablesDatabase() const {
    if (!_collectableDatabase.IsLoaded()) {
        for (const auto& world : Worlds) {
            for (const auto& item : world->GetCollectablesDatabase().All()) _collectableDatabase.Add(item);
        }
    }
    return _collectableDatabase;
}

Task<std::shared_ptr<Template>> StageItem::LoadSelectionView() const { co_return ViewRef.TryLoad(); }

Task<SceneObject*> StageItem::InstantiateSelectionView(SceneObject& parent, Container& container) const {
    co_return InstantiateTemplate(ViewRef, parent, container);
}

}  // namespace Quarro
