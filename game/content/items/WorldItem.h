#pragma once

#include "engine/base/Color.h"
#include "game/app/values/TileTypeEnum.h"
#include "game/content/items/AudioLayer.h"
#include "game/content/items/CharacterFxSet.h"
#include "game/content/items/CollectionItem.h"
#include "game/content/items/DecorationItem.h"
#include "game/content/items/FrameDecorItem.h"
#include "game/content/items/GatewayItem.h"
#include "game/content/items/MechanicsItem.h"
#include "game/content/items/PlaceableDatabase.h"
#include "game/content/items/TileGraphicsSet.h"

#include <map>

namespace Engine {
class Template;
class World;
}  // namespace Engine

namespace Quarro {

using CollectionDatabase = AbstractItemDatabase<const CollectionItem>;
using CollectableDatabase = PlaceableDatabase<const CollectableItem>;
using GatewayDatabase = PlaceableDatabase<GatewayItem>;
using DecorationDatabase = PlaceableDatabase<DecorationItem>;
using MechanicsVisualDatabase = PlaceableDatabase<MechanicsVisualItem>;

// A kind of object that does something in a world's levels, and how it looks there.
struct WorldMechanics {
    static void Describe(Description<WorldMechanics>& fields);

    std::shared_ptr<const MechanicsItem> Mechanics;
    AssetRef<MechanicsVisualItem> Asset;
};

struct TileSetAddress {
    static void Describe(Description<TileSetAddress>& fields);

    TileTypeEnum Type = TileTypeEnum::Empty;
    AssetRef<TileGraphicsSet> Asset;
};

// A world: how its levels look, and what they can contain. An asset; most of its content is loaded with the
// first level that needs it.
class WorldItem : public IdentifiableScriptable {
public:
    static void Describe(Description<WorldItem>& fields);

    // The colour behind the level.
    Color BackgroundInnerColor;
    // The colour of the rock around the level, and of the inside of thick rock within it.
    Color BackgroundOuterColor;
    // Folders of assets. Everything in them belongs to the world.
    std::string FrameDecorationsLabel;
    std::string GatewaysLabel;
    std::string DecorationsLabel;
    std::vector<std::shared_ptr<const CollectionItem>> Collections;
    std::vector<WorldMechanics> Mechanics;
    // If a type is listed twice, the first entry is used.
    std::vector<TileSetAddress> TileGraphicsSets;
    // The distant scenery of levels without an open sky. May be missing.
    AssetRef<Template> Scenery;
    // The distant scenery of levels with an open sky. May be missing.
    AssetRef<Template> OpenSkyScenery;
    // The pictures behind the level. One is picked at random each time the world is loaded.
    std::vector<AssetRef<Sprite>> Backgrounds;
    AssetRef<CharacterFxSet> CharacterFxRef;
    AssetRef<WorldAudioLayer> Audio;
    // Replaces `Audio` in levels with an open sky. If empty, `Audio` plays there too.
    AssetRef<WorldAudioLayer> OpenSkyAudio;

    // Loads the world's content, unless it is loaded already. Also creates the object pools for digging and
    // explosion effects, which are destroyed with the scene. Throws if anything fails to load; the next call
    // tries again. Always returns true.
    Task<bool> Load(World& scene) const;
    void Unload() const;
    bool IsLoaded() const { return !_tileGraphicsSets.empty(); }

    // Returns the art for a tile type, valid until `Unload`. A type without art of its own uses that of the
    // `Default…` type of the same kind; `Empty` uses that of `DefaultDiggable`. Throws if that is missing
    // too.
    const TileGraphicsSet& GetSetByType(TileTypeEnum type) const;
    // `hash` is the tile's `Visual` number. Both functions throw if the type has no such sprites.
    const std::shared_ptr<Sprite>& GetTile(TileTypeEnum type, int hash) const;
    const std::shared_ptr<Sprite>& GetTilePlatform(TileTypeEnum type, int hash) const;
    // Null if there are no decals for that type.
    std::shared_ptr<Sprite> GetTileDecal(TileTypeEnum type, int hash) const;

    // Return the item with this id, or null if the world has none. Gateways, decorations and visual items are
    // only found while the world is loaded.
    std::shared_ptr<const GatewayItem> GetGateway(std::string_view itemId) const;
    std::shared_ptr<const DecorationItem> GetDecor(std::string_view itemId) const;
    std::shared_ptr<const MechanicsItem> GetMechanics(std::string_view itemId) const;
    std::shared_ptr<const MechanicsVisualItem> GetMechanicsVis(const MechanicsItem& mechanics) const;
    std::shared_ptr<const CollectionItem> GetCollection(std::string_view itemId) const;
    std::shared_ptr<const CollectableItem> GetCollectable(std::string_view itemId) const;

    // Collections and collectables are available even if the world isn't loaded.
    const CollectionDatabase& GetCollections() const;
    const CollectableDatabase& GetCollectablesDatabase() const;
    // Empty unless the world is loaded.
    const FrameDecorDatabase& GetFrameDecorDatabase() const { return _frameDecorDatabase; }
    // Everything that can be placed in levels: one database for each kind.
    std::vector<const IPlaceableDatabase*> GetAllDatabases() const;

    // Null until the world is loaded, or if it has none.
    const std::shared_ptr<WorldAudioLayer>& GetAudio() const { return _audio; }
    const std::shared_ptr<Sprite>& GetBackground() const { return _randomBack; }
    const std::shared_ptr<CharacterFxSet>& GetCharacterFx() const { return _characterFxSet; }

private:
    void LoadContent() const;
    void PrepareCollections() const;

    // The loaded content, mutable because loading a world doesn't change the asset itself.
    mutable std::map<TileTypeEnum, std::shared_ptr<TileGraphicsSet>> _tileGraphicsSets;
    mutable std::shared_ptr<CharacterFxSet> _characterFxSet;
    mutable std::shared_ptr<WorldAudioLayer> _audio;
    mutable std::shared_ptr<Sprite> _randomBack;
    mutable CollectionDatabase _collectionDatabase;
    mutable CollectableDatabase _collectableDatabase{"Collectables"};
    mutable FrameDecorDatabase _frameDecorDatabase;
    mutable GatewayDatabase _gatewaysDatabase{"Gateways"};
    mutable DecorationDatabase _decorDatabase{"Decor"};
    mutable MechanicsVisualDatabase _mechanicsDatabase{"Mechanics"};
};

}  // namespace Quarro
