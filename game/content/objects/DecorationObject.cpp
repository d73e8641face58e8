#include "game/content/objects/DecorationObject.h"

#include "engine/scene/RegisterComponent.h"
#include "game/content/tiles/CTile.h"

namespace Quarro {

REGISTER_COMPONENT(DecorationObject);

void DecorationObject::LinkToTiles(const GetTile& getTile) {
    if (!OnFall.HasObservers()) return ConfigurableSceneObject::LinkToTiles(getTile);
    for (const ObjectCell& cell : LinkedCells()) {
        const ReadOnlyProperty<bool>& isGone = getTile(static_cast<Vector2>(cell.Position())).IsDestroyStates;
        // What stands in the air from the start stays there.
        if (isGone.Value()) continue;
        isGone
            .Subscribe([this](bool gone) {
                if (!gone) return;
                if (_isPlayed)
                    OnFall.Next();
                else
                    RemoveFromScene();
            })
            .AddTo(UntilDestroyed);
    }
}

}  // namespace Quarro
