/*
 * Works out which layers a filter covers, and how far in front tiles and map cells are drawn.
 * Layer lists are built on first request and then kept, so callers share references to the same
 * vectors. Tile orders are small offsets added to a base layer value.
 */
#include "game/content/layers/LayerUtils.h"

#include <algorithm>
#include <map>

namespace Quarro::LayerUtils {

namespace {

template <class Layer, class Filter>
const std::vector<Layer>& FindLayers(Filter filter, bool (*isBefore)(Layer, Layer)) {
    // Each pair of layer and filter types has its own cache. Adding to a `std::map` doesn't move
    // its other entries, so references returned earlier stay valid.
    static std::map<Filter, std::vector<Layer>> cache;
    auto [entry, isNew] = cache.try_emplace(filter);
    if (!isNew) return entry->second;
    for (Layer layer : EnumValues<Layer>()) {
        // Matching is by name: a layer belongs to every filter whose name is part of its own, so
        // renaming an enum value can change the lists.
        if (filter == Filter::Any || EnumText(layer).find(EnumText(filter)) != std::string::npos)
            entry->second.push_back(layer);
    }
    std::ranges::sort(entry->second, isBefore);
    return entry->second;
}

}  // namespace

const std::vector<GraphicsLayerEnum>& GetFiltered(LayerFilterEnum filter) {
    return FindLayers<GraphicsLayerEnum>(filter,
                                         [](GraphicsLayerEnum a, GraphicsLayerEnum b) { return a < b; });
}

const std::vector<MapGraphicsLayerEnum>& GetMapFiltered(MapLayerFilterEnum filter) {
    return FindLayers<MapGraphicsLayerEnum>(filter, [](MapGraphicsLayerEnum a, MapGraphicsLayerEnum b) {
        // As unsigned numbers, negative values become huge: -1 turns into 4294967295 if `unsigned`
        // has 32 bits, and sorts after 5.
        return static_cast<unsigned>(a) < static_cast<unsigned>(b);
    });
}

int TileTypeToSortingOrder(TileTypeEnum type) {
    switch (type) {
        case TileTypeEnum::Empty:
            return 0;
        case TileTypeEnum::DefaultDiggable:
            return 2;
        case TileTypeEnum::DefaultDestructible:
            return 4;
        case TileTypeEnum::CustomDestructible:
            return 6;
        case TileTypeEnum::UnmaskedIndestructible:
        case TileTypeEnum::DefaultIndestructible:
            return 8;
    }
    return 0;
}

int GetTileSortingOrder(TileTypeEnum type) {
    return static_cast<int>(GraphicsLayerEnum::TileBottom) + TileTypeToSortingOrder(type);
}

int GetTilePlatformSortingOrder(TileTypeEnum type) {
    return static_cast<int>(GraphicsLayerEnum::PlatformBottom) + TileTypeToSortingOrder(type);
}

// Fractions count too: (1.5, 2) gives -350, between the cells (1, 2) at -300 and (2, 2) at -400.
int MapCellToSortingOrder(Vector2 position) { return static_cast<int>(-(position.X + position.Y) * 100); }

}  // namespace Quarro::LayerUtils
