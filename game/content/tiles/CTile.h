#pragma once

#include "engine/flow/Command.h"
#include "engine/scene/Ref.h"
#include "game/app/RContract.h"
#include "game/content/tiles/DigParameters.h"
#include "game/content/tiles/TileSettings.h"
#include "game/content/tiles/TileState.h"

namespace Engine {
class Collider;
}

namespace Quarro {

struct TileData;

// The tile in a cell of the level, as seen by objects that stand on it, dig it or blow it up. The level's own
// tiles are shown by the component `Tile`, which carries out their commands and advances their state. Objects
// can supply other tiles: see `MechanicsTile`.
class CTile : public RContract<CTile> {
public:
    // Stand-ins for an empty cell, and for all cells outside the level. They must never be changed.
    static CTile& Empty();
    static CTile& Border();

    CTile() : CTile(TileState::Pooled) {}
    explicit CTile(const TileState& state);

    // Null for `Empty()`, `Border()` and some tiles that objects supply.
    Ref<Engine::Collider> Collider;
    Property<TileState> State;
    // The number of objects that prevent digging, such as a box buried in the tile.
    Property<int> DigBlockers;
    // Whether a dig has been requested but hasn't begun yet.
    Property<bool> CanCancelDig;

private:
    Property<bool> _canDig{false};
    Property<bool> _canDestroy{false};
    Property<bool> _isDestroyStates{false};
    Property<bool> _isPlatformActive{false};

public:
    // Whether the tile is being removed or is gone. Objects attached to it then fall or disappear.
    const ReadOnlyProperty<bool> IsDestroyStates = _isDestroyStates;
    // Whether the tile can be stood on: it isn't gone, and the cell above is open.
    const ReadOnlyProperty<bool> IsPlatformActive = _isPlatformActive;

    Command<DigParameters> Dig{_canDig.AsReadOnly()};
    Command<> CancelDig{CanCancelDig.AsReadOnly()};
    // For anything that destroys the tile other than by digging.
    Command<> Destroy{_canDestroy.AsReadOnly()};

    // `Setup` places the tile or changes its type. `RemoveFromScene` takes it out of the level.
    Subject<TileSettings> Setup;
    Subject<> RemoveFromScene;

    // Empties the cell at once, without effects.
    void MakeEmpty() { MakeEmptyCommand.Next(); }
    Subject<> MakeEmptyCommand;

    Vector2Int Cell() const { return State.Value().Cell; }
    // Returns the tile as levels store it. A tile that was dug out is stored as empty.
    TileData Dump() const;

private:
    void UpdateDerivedState();

    Subscription _aboveSubscription;
    bool _isOpenAbove = false;
};

}  // namespace Quarro
