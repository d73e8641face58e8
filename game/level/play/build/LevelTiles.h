#pragma once

#include "engine/physics/Rigidbody.h"
#include "game/app/pool/PoolGroupManager.h"
#include "game/level/grid/LevelBuilderModel.h"
#include "game/level/ground/Ground.h"
#include "game/level/play/build/TileOverrides.h"

namespace Quarro {

class Tile;

// The tiles of a level and of the border cells around it, including those that objects supply in place of the
// level's. Keeps the model's grid and ground up to date.
class LevelTiles {
public:
    // The model must outlive this.
    explicit LevelTiles(LevelBuilderModel& model) : _model(model) {}
    // The colliders of all tiles belong to `body`.
    void Construct(Pool<Tile> pool, Ref<Rigidbody> body, Ref<SceneObject> frameRoot);

    void Build(std::shared_ptr<const LevelData> level);
    void Clear();
    bool IsBuilt() const { return !_tiles.empty(); }

    // False for all cells before the first level.
    bool IsInside(Vector2Int cell) const;
    // Returns the tile in a cell, which may be one that an object supplies. If that object is `requester`,
    // returns the level's own tile instead, so that the object can empty it. Outside the level, returns
    // `CTile::Border()`.
    CTile& Get(Vector2 gridPosition, const ConfigurableSceneObject* requester = nullptr) const;
    void Change(Vector2Int cell, const TileData& data);
    // Restores all cells that were emptied for an object or by digging. Call `BuildGround` afterwards.
    void RefillGround();
    // Redraws all of the ground, since the look of each tile depends on its neighbours.
    void BuildGround(const PlacesToKeepClear& placesToKeepClear);

    // Returns the object that supplied the tile in a cell, or null if it is the level's own.
    ConfigurableSceneObject* OwnerOf(Vector2Int cell) const { return _overrides.OwnerOf(cell); }
    // Replaces the level's tiles with those that an object supplies.
    void AddOverrides(ConfigurableSceneObject& owner);
    // Puts the level's own tiles back.
    void ReleaseOverrides(const Ref<ConfigurableSceneObject>& owner);

    // Returns the tiles of a level of this size, with the current ones moved by `offset` cells.
    std::vector<TileData> Dump(Vector2Int size, Vector2Int offset) const;
    // Returns the same tiles as `Dump`, but as if no cell had been emptied.
    std::vector<TileData> DumpWithoutHoles(Vector2Int size, Vector2Int offset) const;

private:
    template <class Record>
    std::vector<TileData> Collect(Vector2Int size, Vector2Int offset, Record toRecord) const;
    Vector2Int Size() const { return _level->Size(); }
    std::size_t IndexOf(Vector2Int cell) const;
    Held<CTile> Add(SceneObject& parent, Vector2Int cell, const TileData& data);
    void SetUp(CTile& tile, Vector2Int cell, const TileData& data);
    CTile& TileAbove(Vector2Int cell) const;
    void SetState(Vector2Int cell, const TileState& state);

    LevelBuilderModel& _model;
    Pool<Tile> _pool;
    Ref<Rigidbody> _body;
    Ref<SceneObject> _frameRoot;
    Ref<SceneObject> _outerGround;
    std::shared_ptr<const LevelData> _level;

    // The level's own tiles, row by row from the bottom.
    std::vector<Held<CTile>> _tiles;
    // The tiles of the border cells around the level.
    std::vector<Held<CTile>> _frame;
    // The mosaics of all cells, including the border cells, row by row from the bottom.
    std::vector<Ref<Mosaic>> _mosaics;
    TileOverrides _overrides;
    Ground _ground{_model.Ground};
    Disposables _stateSubscriptions;
};

}  // namespace Quarro
