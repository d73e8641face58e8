#pragma once

#include "engine/data/Assets.h"
#include "game/content/records/MapData.h"

// World maps are drawn as text too, a word a cell; assets/maps/README.md says how.
namespace Quarro::Drawings {

// Throws a `DataError` that names the line and the column.
MapData ReadMap(std::string_view text);

}  // namespace Quarro::Drawings

// The maps that come with the game.
template <>
struct Engine::AssetKind<Quarro::MapData> {
    static constexpr std::string_view Extension = ".txt";
    static std::shared_ptr<Quarro::MapData> Load(Assets& assets, const std::string& address);
};
