#pragma once

#include "game/content/items/MapGraphicsSet.h"
#include "game/content/items/MapPlaceableItem.h"
#include "game/content/items/RuinItem.h"
#include "game/content/items/WorldItem.h"

namespace Quarro {

using StagePlaceableDatabase = PlaceableDatabase<MapPlaceableItem>;

// Where to find the items for one kind of object on a stage's map.
struct StagePlaceableDatabaseInfo {
    static void Describe(Description<StagePlaceableDatabaseInfo>& fields);

    // The translation key of the kind's name.
    std::string Name;
    // The folder of assets with the kind's items.
    std::string Label;
};

// A stage of the game: everything on one world map. An asset; most of its content is loaded when the map is
// shown.
class StageItem : public IdentifiableScriptable {
public:
    static void Describe(Description<StageItem>& fields);

    // How many artifact parts the stage's portal needs.
    int ArtifactPartsTotal = 0;
    // The currencies that count the player's artifact parts and stars.
    CurrencyEnum ArtifactCurrency = NoCurrency;
    CurrencyEnum StarCurrency = NoCurrency;
    std::vector<std::shared_ptr<const WorldItem>> Worlds;
    std::vector<std::shared_ptr<const RuinItem>> Ruins;
    std::vector<StagePlaceableDatabaseInfo> DatabasesInfo;
    // Shown where the player chooses a stage.
    AssetRef<Template> ViewRef;
    AssetRef<MapGraphicsSet> GraphicsSet;
    AssetRef<StageAudioLayer> AudioSet;

    // Loads the stage's content, unless it is loaded already. Throws if anything fails to load; the next call
    // tries again. Always returns true.
    Task<bool> Load() const;
    void Unload() const;
    bool IsLoaded() const { return _graphics != nullptr; }

    // Null until the stage is loaded.
    const std::shared_ptr<MapGraphicsSet>& GetGraphics() const { return _graphics; }
    const std::shared_ptr<StageAudioLayer>& GetAudio() const { return _audioLayer; }

    const std::vector<StagePlaceableDatabase>& GetDatabases() const { return _placeableDatabases; }
    // Return the item with this id, or null if the stage has none. Placeable items are only found while the
    // stage is loaded.
    std::shared_ptr<const MapPlaceableItem> GetPlaceable(std::string_view itemId) const;
    std::shared_ptr<const RuinItem> GetRuinItem(std::string_view ruinId) const;
    // The collectables of all the stage's worlds.
    const CollectableDatabase& GetCollectablesDatabase() const;

    // Null if the stage has no view, or if loading it fails, which is logged.
    Task<std::shared_ptr<Template>> LoadSelectionView() const;
    Task<SceneObject*> InstantiateSelectionView(SceneObject& parent, Container& container) const;

private:
    void LoadContent() const;

    // The loaded content, mutable because loading a stage doesn't change the asset itself.
    mutable std::shared_ptr<MapGraphicsSet> _graphics;
    mutable std::shared_ptr<StageAudioLayer> _audioLayer;
    mutable std::vector<StagePlaceableDatabase> _placeableDatabases;
    mutable CollectableDatabase _collectableDatabase{"Collectables"};
};

}  // namespace Quarro
