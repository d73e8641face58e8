/*
 * Works out from a tile's stage, type, dig blockers and the tile above whether it can be dug,
 * destroyed or stood on. Each change of `State` or `DigBlockers` recomputes the flags, which in
 * turn gate the commands `Dig` and `Destroy`. `Setup` must run before the tile can be a platform,
 * because `_isOpenAbove` starts as false.
 */
#include "game/content/tiles/CTile.h"

#include "game/content/records/StaticData.h"

namespace Quarro {

// The `Held` on the heap is never freed, so the tile outlives all static objects at exit.
CTile& CTile::Empty() {
    static const Held<CTile>& tile =
        *new Held(MakeHeld<CTile>(TileState{.Stage = TileStageEnum::Digged, .Type = TileTypeEnum::Empty}));
    return *tile;
}

CTile& CTile::Border() {
    static const Held<CTile>& tile = *new Held(MakeHeld<CTile>(
        TileState{.Stage = TileStageEnum::Normal, .Type = TileTypeEnum::DefaultIndestructible}));
    return *tile;
}

CTile::CTile(const TileState& state) : State(state) {
    // The tile is the first to subscribe to its own state, so that `IsDestroyStates` and the like are already
    // up to date when other subscribers are called.
    State.Subscribe([this] { UpdateDerivedState(); }).AddTo(UntilDisposed);
    DigBlockers.Subscribe([this] { UpdateDerivedState(); }).AddTo(UntilDisposed);
    Setup
        .Subscribe([this](const TileSettings& settings) {
            // `Empty()` has the stage `Digged`, so a missing tile above counts as open.
            const CTile& above = settings.TopTile ? *settings.TopTile : Empty();
            _aboveSubscription = above.IsDestroyStates.Subscribe([this](bool isOpen) {
                _isOpenAbove = isOpen;
                UpdateDerivedState();
            });
        })
        .AddTo(UntilDisposed);
}

void CTile::UpdateDerivedState() {
    const TileState& state = State.Value();
    bool isWhole = state.Stage == TileStageEnum::Normal;
    _canDig.Set(isWhole && CanDig(state.Type) && DigBlockers.Value() == 0);
    _canDestroy.Set(isWhole && CanDestroy(state.Type));
    // At `Digging` (2), the tile can still be stood on, though `IsDestroyStates` is already true.
    // At `Digged` (4), only the latter holds.
    _isPlatformActive.Set(_isOpenAbove && state.Stage < TileStageEnum::Digged);
    _isDestroyStates.Set(state.Stage > TileStageEnum::Restoring);
}

TileData CTile::Dump() const {
    const TileState& state = State.Value();
    return {state.Stage == TileStageEnum::Digged ? TileTypeEnum::Empty : state.Type, state.Visual};
}

}  // namespace Quarro
