#pragma once

#include "engine/physics/Rigidbody.h"
#include "game/app/pool/PoolGroupManager.h"
#include "game/level/grid/LevelBuilderModel.h"
#include "game/level/ground/Ground.h"
#include "game/level/play/build/TileOverrides.h"

namespace Quarro {

class Tile;

// The tiles of a level and of the ring around it, and those that objects supply in their place. Keeps the
// model's grid and ground up to date.
class LevelTiles {
public:
    // The model must outlive this.
    explicit LevelTiles(LevelBuilderModel& model) : _model(model) {}
    // The body `root` carries all tiles.
    void Construct(Pool<Tile> pool, Ref<Rigidbody> root, Ref<SceneObject> frameRoot);

    void Build(std::shared_ptr<const LevelData> level);
    void Clear();
    bool AreThere() const { return !_tiles.empty(); }

    // False for all cells before the first level.
    bool IsInside(Vector2Int cell) const;
    // Returns a cell's tile, whether it is the level's or an object's; outside the level, the border's. An
    // object that asks for the cell of one of its own tiles gets the level's, which makes room for it.
    CTile& Get(Vector2 gridPosition, const ConfigurableSceneObject* requester = nullptr) const;
    void Change(Vector2Int cell, const TileData& data);
    // Restores all cells that were made empty.
    void Refill();
    // Gives each tile its look among its neighbours.
    void BuildGround(const TakenPlaces& things);

    // Returns the object whose tile is in a cell, or null if it is the level's.
    ConfigurableSceneObject* OwnerOf(Vector2Int cell) const { return _overrides.OwnerOf(cell); }
    // Puts the tiles that an object supplies in place of the level's.
    void AddOverrides(ConfigurableSceneObject& owner);
    // Puts the level's own tiles back.
    void ReleaseOverrides(const Ref<ConfigurableSceneObject>& owner);

    // Returns the records of a level of this size, moved by `offset` cells.
    std::vector<TileData> Dump(Vector2Int size, Vector2Int offset) const;
    // The same, as if no cell had been made empty.
    std::vector<TileData> DumpBeneath(Vector2Int size, Vector2Int offset) const;

private:
    template <class Record>
    std::vector<TileData> Collect(Vector2Int size, Vector2Int offset, Record record) const;
    Vector2Int Size() const { return _level->Size(); }
    std::size_t IndexOf(Vector2Int cell) const;
    Held<CTile> Add(SceneObject& root, Vector2Int cell, const TileData& data);
    void SetUp(CTile& tile, Vector2Int cell, const TileData& data);
    CTile& Above(Vector2Int cell) const;
    void SetState(Vector2Int cell, const TileState& state);

    LevelBuilderModel& _model;
    Pool<Tile> _pool;
    Ref<Rigidbody> _root;
    Ref<SceneObject> _frameRoot;
    Ref<SceneObject> _beyond;
    std::shared_ptr<const LevelData> _level;

    // The level's own tiles, row by row from the bottom.
    std::vector<Held<CTile>> _tiles;
    // The tiles of the ring around the level.
    std::vector<Held<CTile>> _frame;
    // The mosaics of all cells including the ring, row by row from the bottom.
    std::vector<Ref<Mosaic>> _mosaics;
    TileOverrides _overrides;
    Ground _ground{_model.Ground};
    Disposables _stateSubscriptions;
};

}  // namespace Quarro
