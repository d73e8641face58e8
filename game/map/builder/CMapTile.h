#pragma once

#include "engine/base/Vector2Int.h"
#include "engine/flow/Command.h"
#include "engine/flow/ObservableList.h"
#include "engine/flow/Operators.h"
#include "engine/scene/Ref.h"
#include "game/app/RContract.h"
#include "game/app/values/MapTileStateEnum.h"

namespace Quarro {

class MapObject;
class StageItem;

struct MapTileSettings {
    // The stage whose art the tile shows.
    std::shared_ptr<const StageItem> Stage;
    MapTileStateEnum State = MapTileStateEnum::Hidden;
    bool AnimationRequired = false;
};

// A cell of a world map, as other components see it.
class CMapTile : public RContract<CMapTile> {
public:
    Property<Vector2Int> Cell;
    Command<> Click;
    // Sets what the tile shows from now on.
    Subject<MapTileSettings> Settings;
    // The state that the tile shows. The cell's actual state may be newer, since a map's tiles change one
    // after another.
    const ReadOnlyProperty<MapTileStateEnum> State =
        Settings | Select([](const MapTileSettings& settings) { return settings.State; }) |
        ToProperty(MapTileStateEnum::Hidden);
    // The objects on this cell.
    ObservableList<Ref<MapObject>> Objects;
};

}  // namespace Quarro
