#pragma once

#include "engine/animation/ParticleSystem.h"
#include "engine/base/Vector2Int.h"
#include "engine/flow/Disposables.h"
#include "engine/flow/Task.h"
#include "engine/scene/ComponentType.h"
#include "game/app/pool/IPooled.h"
#include "game/app/values/DirectionEnum.h"

namespace Quarro {

// Crumbs and dust that fly from a tile while it is being dug.
class DigAnimationEffect : public ComponentOf<DigAnimationEffect>, public IPooled {
public:
    static void Describe(Description<DigAnimationEffect>& fields);

    // The effects for digging to the right and for digging down. Digging to the left mirrors `Side`.
    Ref<SceneObject> Side;
    Ref<SceneObject> Bottom;
    // Played when the tile is gone. Optional.
    Ref<ParticleSystem> Last;
    // Seconds that the particles of `Side` and `Bottom` take to vanish after the last one has been emitted.
    float DisappearDelay = 0.5f;

    void Play(float delay, float duration, Vector2Int cell, DirectionEnum direction);
    void PlayLast() {
        if (Last && !_isCancelled) Last->Play();
    }
    void Cancel() { _isCancelled = true; }

private:
    Task<> PlayAndReturnToPool(float delay, float duration, Ref<SceneObject> effect);

    Disposables _playTask;
    bool _isCancelled = false;
};

}  // namespace Quarro
