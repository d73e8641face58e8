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
    // What was collected doesn't always come back. Lives at least until the level is built.
    const Quarro::DropState* DropState = nullptr;
};

struct ChangeTileCommand {
    Vector2Int Cell;
    TileData Tile;
};

// The level that is being played or edited, as it stands, and what can be done to it.
class LevelBuilderModel {
public:
    // Also of the ring of cells around the level.
    LevelGrid GridState;
    // The same as it is seen: what is rock, where the lawn and the sky begin.
    GroundMap Ground;
    // After each change by an editor, too.
    Subject<> GroundBuilt;
    // All of it is there.
    Subject<> LevelBuilt;
    // It can't be built; the log says why.
    Subject<> BuildFailed;
    // It goes, since something else was put in its place.
    Subject<Ref<ConfigurableSceneObject>> GivesWay;
    // Somebody touched this cell, be it outside the level.
    Subject<Vector2Int> TileClick;

    Command<LoadLevelCommand> LoadLevel;
    Command<ChangeTileCommand> ChangeTile;
    // Where things have made room for themselves, and none needs it any more. Only while nobody digs.
    Command<> CloseGround;
    Command<BasicObjectData> AddObject;
    Command<Ref<ConfigurableSceneObject>> DestroyObject;
    // Takes it down as a record, for the editors.
    ReactiveOperation<DumpSettings, std::shared_ptr<const LevelData>> Dump;

    // All that was placed and still lives.
    const ObservableList<Ref<ConfigurableSceneObject>>& Objects() const { return _objects; }

private:
    friend class LevelObjects;
    ObservableList<Ref<ConfigurableSceneObject>> _objects;
};

}  // namespace Quarro
