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

// A cell of the level, for all that stands in it, digs it or blows it up. What shows it follows the signals
// and moves the state on.
class CTile : public RContract<CTile> {
public:
    // Stand for a cell that holds nothing and for all cells outside the level. They are only read.
    static CTile& Empty();
    static CTile& Border();

    CTile() : CTile(TileState::Pooled) {}
    explicit CTile(const TileState& state);

    // Set by who made the contract; none for the two above.
    Ref<Engine::Collider> Collider;
    Property<TileState> State;
    // Things that keep paws from it, such as a box that lies in it.
    Property<int> DigBlockers;
    // A dig has been asked for and hasn't begun.
    Property<bool> CanCancelDig;

private:
    Property<bool> _canDig{false};
    Property<bool> _canDestroy{false};
    Property<bool> _isDestroyStates{false};
    Property<bool> _isPlatformActive{false};

public:
    // It is on its way out of the level, or gone: it holds nothing any more.
    const ReadOnlyProperty<bool> IsDestroyStates = _isDestroyStates;
    // One can stand on it: the cell above holds nothing.
    const ReadOnlyProperty<bool> IsPlatformActive = _isPlatformActive;

    Command<DigParameters> Dig{_canDig.AsReadOnly()};
    Command<> CancelDig{CanCancelDig.AsReadOnly()};
    // By anything but paws.
    Command<> Destroy{_canDestroy.AsReadOnly()};

    // The builder's part: a new life in the level, and its end.
    Subject<TileSettings> Setup;
    Subject<> RemoveFromScene;

    // At once, without a trace.
    void MakeEmpty() { MakeEmptyCommand.Next(); }
    Subject<> MakeEmptyCommand;

    Vector2Int Cell() const { return State.Value().Cell; }
    // As levels keep it. A cell that was dug out is empty.
    TileData Dump() const;

private:
    void Follow();

    Subscription _above;
    bool _isOpenAbove = false;
};

}  // namespace Quarro
