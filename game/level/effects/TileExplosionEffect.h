#pragma once

#include "engine/base/Vector2Int.h"
#include "engine/flow/Disposables.h"
#include "engine/flow/Task.h"
#include "engine/scene/ComponentType.h"
#include "game/app/pool/IPooled.h"

namespace Quarro {

// The fragments of a tile that bursts. The particles start by themselves when the effect is activated.
class TileExplosionEffect : public ComponentOf<TileExplosionEffect>, public IPooled {
public:
    static void Describe(Description<TileExplosionEffect>& fields);

    // Seconds until the last particle is gone.
    float Duration = 1;

    void Play(Vector2Int cell);

private:
    Task<> ReturnToPoolLater();

    Disposables _returnTask;
};

}  // namespace Quarro
