#pragma once

#include "engine/animation/Sequence.h"
#include "engine/base/Vector2Int.h"
#include "engine/graphics/SortingGroup.h"
#include "game/Namespaces.h"

#include <optional>

namespace Quarro {

class MapBuilderModel;
class MapNavigationModel;

// Pelko on the map. He waits beside the burrow of the selected level. When the player selects another level,
// he vanishes and pops up beside its burrow.
class MapPelko : public ComponentOf<MapPelko> {
public:
    void Construct(MapNavigationModel& navigation, MapBuilderModel& builder);

private:
    void PopUpBeside(Vector2Int burrowCell);

    // The cell of the burrow that he waits beside; none until a level is selected.
    std::optional<Vector2Int> _burrowCell;
    Tween _moveAnimation;
};

}  // namespace Quarro
