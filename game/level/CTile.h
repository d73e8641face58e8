#pragma once

#include "engine/flow/Operators.h"
#include "engine/flow/Subject.h"
#include "game/app/RContract.h"
#include "game/level/TileState.h"

namespace Quarro {

// A cell of the level, for all that stands in it, digs it or blows it up.
class CTile : public RContract<CTile> {
public:
    Property<TileState> State{TileState::Pooled};
    // It is on its way out of the level, or gone: it holds nothing any more.
    const ReadOnlyProperty<bool> IsDestroyStates =
        State | Select([](const TileState& state) { return state.Stage > TileStageEnum::Restoring; }) |
        ToProperty(true);

    // At once, without a trace.
    void MakeEmpty() { MakeEmptyCommand.Next(); }
    Subject<> MakeEmptyCommand;
};

}  // namespace Quarro
