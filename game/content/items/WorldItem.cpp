/*
 * Supplies a world's levels with art, audio and placeable items. `Load` fills the caches through
 * `LoadContent` if needed, then creates the effect pools in the given scene. The tile getters all
 * go through `GetSetByType`, so they throw while no tile sets are loaded. Collections take a
 * separate path: `PrepareCollections` fills them on first use, and `Unload` keeps them. All users
 * of a world share one loaded state and nothing counts them, so a single `Unload` ends it for
 * everyone.
 */
#include "game/content/items/WorldItem.h"

#include "engine/base/Random.h"
#include "engine/data/AssetType.h"

#include <stdexcept>

namespace Quarro {

REGISTER_ASSET(WorldItem, "worlds");

void WorldMechanics::Describe(Description<WorldMechanics>& fields) {
    fields.Add("Mechanics", &WorldMechanics::Mechanics).Add("Asset", &WorldMechanics::Asset);
}

void TileSetAddress::Describe(Description<TileSetAddress>& fields) {
    fields.Add("Type", &TileSetAddress::Type).Add("Asset", &TileSetAddress::Asset);
}

void WorldItem::Describe(Description<WorldItem>& fields) {
    fields.Include<IdentifiableScriptable>()
        .Add("BackgroundInnerColor", &WorldItem::BackgroundInnerColor)
        .Add("BackgroundOuterColor", &WorldItem::BackgroundOuterColor)
        .Add("FrameDecorationsLabel", &WorldItem::FrameDecorationsLabel)
        .Add("GatewaysLabel", &WorldItem::GatewaysLabel)
        .Add("DecorationsLabel", &WorldItem::DecorationsLabel)
        .Add("Collections", &WorldItem::Collections)
        .Add("Mechanics", &WorldItem::Mechanics)
        .Add("TileGraphicsSets", &WorldItem::TileGraphicsSets)
        .Add("Scenery", &WorldItem::Scenery)
        .Add("OpenSkyScenery", &WorldItem::OpenSkyScenery)
        .Add("Backgrounds", &WorldItem::Backgrounds)
        .Add("CharacterFxRef", &WorldItem::CharacterFxRef)
        .Add("Audio", &WorldItem::Audio)
        .Add("OpenSkyAudio", &WorldItem::OpenSkyAudio);
}

namespace {

// Returns the type whose art is used if `type` has none of its own.
TileTypeEnum FallbackFor(TileTypeEnum type) {
    // Diggable is tested before destructible, so a type that is both falls back to
    // `DefaultDiggable`.
    if (type == TileTypeEnum::Empty || Diggable(type)) return TileTypeEnum::DefaultDiggable;
    if (Destructible(type)) return TileTypeEnum::DefaultDestructible;
    if (Frame(type)) return TileTypeEnum::DefaultIndestructible;
    throw std::out_of_range("there is no type of tile " + EnumText(type));
}

// Maps any number to an index: with 3 sprites, 7 gives 7 % 3 = 1. The cast to unsigned keeps
// negative numbers in range as well. For an empty list, index 0 makes `at` throw and avoids a
// division by zero.
const std::shared_ptr<Sprite>& ChooseByHash(const TileGraphicsSet::Sprites& sprites, int hash) {
    return sprites.at(sprites.empty() ? 0 : static_cast<std::size_t>(hash) % sprites.size());
}

}  // namespace

Task<bool> WorldItem::Load(World& scene) const {
    if (!IsLoaded()) {
        try {
            LoadContent();
        } catch (...) {
            // Needed because `IsLoaded` is already true after the first tile set: if the second
            // failed, a half-loaded world would pass for a complete one.
            Unload();
            throw;
        }
    }
    // Runs on every call, even if the world is loaded, since the pools belong to the scene and a
    // new scene needs its own.
    const TileGraphicsSet& earth = GetSetByType(TileTypeEnum::DefaultDiggable);
    for (const auto& poolGroup :
         {earth.DigAnimationEffectPool, earth.DigTileEffectPool, earth.TileExplosionEffectPool}) {
        if (poolGroup) poolGroup->GetOrCreateManager(scene);
    }
    co_return true;
}

void WorldItem::LoadContent() const {
    PrepareCollections();
    // `Unload` keeps the audio, so loading the world again reuses it.
    if (!_audio) _audio = Audio.LoadOrThrow();
    _frameDecorDatabase.AddFolder(FrameDecorationsLabel);
    _gatewaysDatabase.AddFolder(GatewaysLabel);
    _decorDatabase.AddFolder(DecorationsLabel);
    for (const WorldMechanics& entry : Mechanics) {
        std::shared_ptr<MechanicsVisualItem> visual = entry.Asset.LoadOrThrow();
        // Skips entries without a visual item, and those whose id is already present, so the first
        // entry for an id wins.
        if (!visual || _mechanicsDatabase.GetItem(entry.Mechanics->ResourceId)) continue;
        // The visual item takes over the id of its mechanics, because `GetMechanicsVis` searches
        // by that id.
        visual->ResourceId = entry.Mechanics->ResourceId;
        _mechanicsDatabase.Add(std::move(visual));
    }
    if (!Backgrounds.empty()) {
        int index = Random::Visual().Range(0, static_cast<int>(Backgrounds.size()));
        _randomBack = Backgrounds[static_cast<std::size_t>(index)].LoadOrThrow();
    }
    _characterFxSet = CharacterFxRef.LoadOrThrow();
    // Filled last, because `IsLoaded` looks at this map. The test for the type comes first so that
    // the asset of a repeated type isn't even loaded.
    for (const TileSetAddress& set : TileGraphicsSets) {
        if (!_tileGraphicsSets.contains(set.Type))
            _tileGraphicsSets.emplace(set.Type, set.Asset.LoadOrThrow());
    }
}

void WorldItem::Unload() const {
    _tileGraphicsSets.clear();
    _gatewaysDatabase.Clear();
    _decorDatabase.Clear();
    _mechanicsDatabase.Clear();
    _frameDecorDatabase.Clear();
    _characterFxSet = nullptr;
    _randomBack = nullptr;
}

// Fills both databases in one pass, so checking one is enough. Without the check, each call would
// add everything again.
void WorldItem::PrepareCollections() const {
    if (_collectionDatabase.IsLoaded()) return;
    for (const auto& collection : Collections) {
        _collectionDatabase.Add(collection);
        for (const auto& piece : collection->Elements) _collectableDatabase.Add(piece);
    }
}

const TileGraphicsSet& WorldItem::GetSetByType(TileTypeEnum type) const {
    auto set = _tileGraphicsSets.find(type);
    // The fallback is worked out only if the type has no set of its own. `FallbackFor` throws for
    // a type that fits no group.
    if (set == _tileGraphicsSets.end()) set = _tileGraphicsSets.find(FallbackFor(type));
    if (set == _tileGraphicsSets.end())
        throw std::out_of_range("the world " + ResourceId + " has no look for " + EnumText(type));
    return *set->second;
}

const std::shared_ptr<Sprite>& WorldItem::GetTile(TileTypeEnum type, int hash) const {
    return ChooseByHash(GetSetByType(type).Tiles, hash);
}

const std::shared_ptr<Sprite>& WorldItem::GetTilePlatform(TileTypeEnum type, int hash) const {
    return ChooseByHash(GetSetByType(type).Platforms, hash);
}

// Decals are optional, so an empty list is caught here before `ChooseByHash` would throw.
std::shared_ptr<Sprite> WorldItem::GetTileDecal(TileTypeEnum type, int hash) const {
    const TileGraphicsSet::Sprites& decals = GetSetByType(type).Decals;
    return decals.empty() ? nullptr : ChooseByHash(decals, hash);
}

std::shared_ptr<const GatewayItem> WorldItem::GetGateway(std::string_view itemId) const {
    return _gatewaysDatabase.GetItem(itemId);
}

std::shared_ptr<const DecorationItem> WorldItem::GetDecor(std::string_view itemId) const {
    return _decorDatabase.GetItem(itemId);
}

// Searches the asset's own list instead of `_mechanicsDatabase`, so it works without loading.
std::shared_ptr<const MechanicsItem> WorldItem::GetMechanics(std::string_view itemId) const {
    for (const WorldMechanics& entry : Mechanics) {
        if (entry.Mechanics->ResourceId == itemId) return entry.Mechanics;
    }
    return nullptr;
}

std::shared_ptr<const MechanicsVisualItem> WorldItem::GetMechanicsVis(const MechanicsItem& mechanics) const {
    return _mechanicsDatabase.GetItem(mechanics.ResourceId);
}

std::shared_ptr<const CollectionItem> WorldItem::GetCollection(std::string_view itemId) const {
    return GetCollections().GetItem(itemId);
}

std::shared_ptr<const CollectableItem> WorldItem::GetCollectable(std::string_view itemId) const {
    return GetCollectablesDatabase().GetItem(itemId);
}

const CollectionDatabase& WorldItem::GetCollections() const {
    PrepareCollections();
    return _collectionDatabase;
}

const CollectableDatabase& WorldItem::GetCollectablesDatabase() const {
    PrepareCollections();
    return _collectableDatabase;
}

// Collectables come through their getter, which fills them if needed; the others are empty until
// `Load`. The pointers refer to members of this object, so they must not outlive it.
std::vector<const IPlaceableDatabase*> WorldItem::GetAllDatabases() const {
    return {&_gatewaysDatabase, &_decorDatabase, &_mechanicsDatabase, &GetCollectablesDatabase()};
}

}  // namespace Quarro
