#pragma once

#include "game/content/items/MapGraphicsSet.h"
#include "game/content/items/MapPlaceableItem.h"
#include "game/content/items/RuinItem.h"
#include "game/content/items/WorldItem.h"

namespace Quarro {

using StagePlaceableDatabase = PlaceableDatabase<MapPlaceableItem>;

// One kind of things on a stage's map.
struct StagePlaceableDatabaseInfo {
    static void Describe(Description<StagePlaceableDatabaseInfo>& fields);

    // The key of the kind's name.
    std::string Name;
    // A folder of assets.
    std::string Label;
};

// A stage of the game: what lies on one world map. An asset; most of what belongs to it is loaded when the
// map is shown.
class StageItem : public IdentifiableScriptable {
public:
    static void Describe(Description<StageItem>& fields);

    // What its portal needs, and how the player's parts and stars are counted.
    int ArtifactPartsTotal = 0;
    CurrencyEnum ArtifactCurrency = NoCurrency;
    CurrencyEnum StarCurrency = NoCurrency;
    std::vector<std::shared_ptr<const WorldItem>> Worlds;
    std::vector<std::shared_ptr<const RuinItem>> Ruins;
    std::vector<StagePlaceableDatabaseInfo> DatabasesInfo;
    // Shows the stage where one is chosen.
    AssetRef<Template> ViewRef;
    AssetRef<MapGraphicsSet> GraphicsSet;
    AssetRef<StageAudioLayer> AudioSet;

    // Loads what isn't loaded yet. If something can't be loaded, it throws, keeps nothing, and can be tried
    // again.
    Task<bool> Load() const;
    void Unload() const;
    bool IsLoaded() const { return _graphics != nullptr; }

    // Null while it isn't loaded.
    const std::shared_ptr<MapGraphicsSet>& GetGraphics() const { return _graphics; }
    const std::shared_ptr<StageAudioLayer>& GetAudio() const { return _audioLayer; }

    const std::vector<StagePlaceableDatabase>& GetDatabases() const { return _placeableDatabases; }
    // By their ids; null for what the stage doesn't have.
    std::shared_ptr<const MapPlaceableItem> GetPlaceable(std::string_view itemId) const;
    std::shared_ptr<const RuinItem> GetRuinItem(std::string_view ruinId) const;
    // Of all its worlds.
    const CollectableDatabase& GetCollectablesDatabase() const;

    // Null if it has no view or that can't be loaded, which the log tells.
    Task<std::shared_ptr<Template>> LoadSelectionView() const;
    Task<SceneObject*> InstantiateSelectionView(SceneObject& parent, Container& container) const;

private:
    void LoadContent() const;

    // What has been loaded. The asset itself never changes.
    mutable std::shared_ptr<MapGraphicsSet> _graphics;
    mutable std::shared_ptr<StageAudioLayer> _audioLayer;
    mutable std::vector<StagePlaceableDatabase> _placeableDatabases;
    mutable CollectableDatabase _collectableDatabase{"Collectables"};
};

}  // namespace Quarro
