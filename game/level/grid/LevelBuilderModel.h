#pragma once

#include "engine/flow/Command.h"
#include "engine/flow/ObservableList.h"
#include "engine/scene/Ref.h"
#include "game/app/ReactiveOperation.h"
#include "game/content/records/LevelData.h"
#include "game/level/grid/DumpSettings.h"
#include "game/level/grid/LevelGrid.h"
#include "game/level/ground/GroundMap.h"

#include <memory>

namespace Quarro {

class ConfigurableSceneObject;
class DropState;

struct LoadLevelCommand {
    std::shared_ptr<const LevelData> Data;
    // Says what was collected before, as some of it isn't placed again. Must live until the level is built.
    const Quarro::DropState* DropState = nullptr;
};

struct ChangeTileCommand {
    Vector2Int Cell;
    TileData Tile;
};

// The level that is being played or edited, in its current state, and what can be done to it.
class LevelBuilderModel {
public:
    // Includes the ring of cells around the level.
    LevelGrid GridState;
    // The same cells as they look: which are rock, and where the lawn and the sky begin.
    GroundMap Ground;
    // Also sent after each change by an editor.
    Subject<> GroundBuilt;
    // The whole level is there.
    Subject<> LevelBuilt;
    // The level can't be built; the log says why.
    Subject<> BuildFailed;
    // An object is removed because something else was put in its place.
    Subject<Ref<ConfigurableSceneObject>> ObjectReplaced;
    // The player touched this cell, which may be outside the level.
    Subject<Vector2Int> TileClick;

    Command<LoadLevelCommand> LoadLevel;
    Command<ChangeTileCommand> ChangeTile;
    // Fills the cells that objects had emptied and no longer need. Only while nobody digs.
    Command<> RefillGround;
    Command<BasicObjectData> AddObject;
    Command<Ref<ConfigurableSceneObject>> DestroyObject;
    // Saves the level as a record, for the editors.
    ReactiveOperation<DumpSettings, std::shared_ptr<const LevelData>> Dump;

    // Everything that was placed and still exists.
    const ObservableList<Ref<ConfigurableSceneObject>>& Objects() const { return _objects; }

private:
    friend class LevelObjects;
    ObservableList<Ref<ConfigurableSceneObject>> _objects;
};

}  // namespace Quarro
