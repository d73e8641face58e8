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
    // What the player has already collected here; null if nothing. Things that can be won only once aren't
    // placed again. Must live until the level is built.
    const Quarro::DropState* DropState = nullptr;
};

struct ChangeTileCommand {
    Vector2Int Cell;
    TileData Tile;
};

// The level that is being played or edited, in its current state, and what can be done to it.
class LevelBuilderModel {
public:
    // The state of every cell, including the border cells around the level.
    LevelGrid GridState;
    // What each cell is made of, such as earth or rock, and where the sky begins.
    GroundMap Ground;
    // The ground has been built, or changed by an editor.
    Subject<> GroundBuilt;
    // The whole level has been built.
    Subject<> LevelBuilt;
    // The level couldn't be built. The log says why.
    Subject<> BuildFailed;
    // An object is being removed because another one was put in its place.
    Subject<Ref<ConfigurableSceneObject>> ObjectReplaced;
    // The player tapped this cell, which may be outside the level.
    Subject<Vector2Int> TileClick;

    Command<LoadLevelCommand> LoadLevel;
    Command<ChangeTileCommand> ChangeTile;
    // Refills cells that were emptied for objects which have since been moved or removed. Only for editors:
    // during play, it would also refill cells that Pelko has dug out.
    Command<> RefillGround;
    Command<BasicObjectData> AddObject;
    Command<Ref<ConfigurableSceneObject>> DestroyObject;
    // Returns the level in its current state, for the editors to save.
    ReactiveOperation<DumpSettings, std::shared_ptr<const LevelData>> Dump;

    // All objects that have been placed and still exist.
    const ObservableList<Ref<ConfigurableSceneObject>>& Objects() const { return _objects; }

private:
    friend class LevelObjects;
    ObservableList<Ref<ConfigurableSceneObject>> _objects;
};

}  // namespace Quarro
