#pragma once

#include "engine/flow/Subject.h"
#include "game/content/items/DecorationItem.h"
#include "game/content/objects/ConfigurableSceneObject.h"

namespace Quarro {

// Something in a level that is only to be seen.
class DecorationObject : public ComponentOf<DecorationObject, ConfigurableSceneObjectOf<DecorationItem>> {
public:
    // A tile below its outlines is gone while the level is played. Without a listener, it goes with that
    // tile.
    Subject<> OnFall;

    void LinkToTiles(const GetTile& getTile) override;
    void StartSimulation() override { _isPlayed = true; }

protected:
    void ConfigureInternal() override { FollowTransformations(); }

private:
    bool _isPlayed = false;
};

}  // namespace Quarro
