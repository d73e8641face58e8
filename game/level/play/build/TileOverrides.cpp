#include "game/level/play/build/TileOverrides.h"

namespace Quarro {

CTile* TileOverrides::Find(Vector2Int cell) const {
    auto entry = _entries.find(cell);
    return entry == _entries.end() ? nullptr : entry->second.Tile.Get();
}

ConfigurableSceneObject* TileOverrides::OwnerOf(Vector2Int cell) const {
    auto entry = _entries.find(cell);
    return entry == _entries.end() ? nullptr : entry->second.Owner.Get();
}

void TileOverrides::Add(Held<CTile> tile, ConfigurableSceneObject& owner,
                        std::function<void(const TileState&)> onState) {
    Entry& entry = _entries[tile->Cell()];
    entry.Tile = tile;
    entry.Owner = owner;
    entry.StateSubscription = tile->State.Subscribe(std::move(onState));
}

std::vector<Vector2Int> TileOverrides::Release(const Ref<ConfigurableSceneObject>& owner) {
    std::vector<Vector2Int> released;
    for (const auto& [cell, entry] : _entries) {
        if (entry.Owner == owner) released.push_back(cell);
    }
    for (Vector2Int cell : released) _entries.erase(cell);
    return released;
}

}  // namespace Quarro
