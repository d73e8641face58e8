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
    // How it looks.
    std::shared_ptr<const StageItem> Stage;
    MapTileStateEnum State = MapTileStateEnum::Hidden;
    bool AnimationRequired = false;
};

// A cell of a world map as others see it.
class CMapTile : public RContract<CMapTile> {
public:
    Property<Vector2Int> Cell;
    Command<> Click;
    // To be shown from now on.
    Subject<MapTileSettings> Settings;
    // What it shows. Its true state may be ahead of that.
    const ReadOnlyProperty<MapTileStateEnum> State =
        Settings | Select([](const MapTileSettings& settings) { return settings.State; }) |
        ToProperty(MapTileStateEnum::Hidden);
    // What stands there.
    ObservableList<Ref<MapObject>> Objects;
};

}  // namespace Quarro
