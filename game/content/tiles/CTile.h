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

// A cell of the level, for everything that stands in it, digs it or blows it up. The visible tile follows its
// signals and advances its state.
class CTile : public RContract<CTile> {
public:
    // Stand-ins for an empty cell, and for all cells outside the level. They are never written to.
    static CTile& Empty();
    static CTile& Border();

    CTile() : CTile(TileState::Pooled) {}
    explicit CTile(const TileState& state);

    // Set by the contract's creator; null for the two stand-ins.
    Ref<Engine::Collider> Collider;
    Property<TileState> State;
    // The number of things that prevent digging, such as a box that lies in it.
    Property<int> DigBlockers;
    // A dig has been requested and hasn't begun.
    Property<bool> CanCancelDig;

private:
    Property<bool> _canDig{false};
    Property<bool> _canDestroy{false};
    Property<bool> _isDestroyStates{false};
    Property<bool> _isPlatformActive{false};

public:
    // It is being removed, or gone: it holds nothing up any more.
    const ReadOnlyProperty<bool> IsDestroyStates = _isDestroyStates;
    // It can be stood on: the cell above is open.
    const ReadOnlyProperty<bool> IsPlatformActive = _isPlatformActive;

    Command<DigParameters> Dig{_canDig.AsReadOnly()};
    Command<> CancelDig{CanCancelDig.AsReadOnly()};
    // For anything that destroys the tile other than by digging.
    Command<> Destroy{_canDestroy.AsReadOnly()};

    // For the builder: begins and ends the tile's life in the level.
    Subject<TileSettings> Setup;
    Subject<> RemoveFromScene;

    // Empties the cell at once, without effects.
    void MakeEmpty() { MakeEmptyCommand.Next(); }
    Subject<> MakeEmptyCommand;

    Vector2Int Cell() const { return State.Value().Cell; }
    // As levels store it. A cell that was dug out is empty.
    TileData Dump() const;

private:
    void Update();

    Subscription _above;
    bool _isOpenAbove = false;
};

}  // namespace Quarro
