#pragma once

#include "engine/animation/ParticleSystem.h"
#include "engine/base/Vector2Int.h"
#include "engine/flow/Disposables.h"
#include "engine/flow/Task.h"
#include "engine/scene/ComponentType.h"
#include "game/app/pool/IPooled.h"
#include "game/app/values/DirectionEnum.h"

namespace Quarro {

// Crumbs and dust that fly from a tile while it is dug.
class DigAnimationEffect : public ComponentOf<DigAnimationEffect>, public IPooled {
public:
    static void Describe(Description<DigAnimationEffect>& fields);

    // What flies for one who digs to the right, and downwards. To the left is the first one mirrored.
    Ref<SceneObject> Side;
    Ref<SceneObject> Bottom;
    // What flies up as the tile is gone. May be missing.
    Ref<ParticleSystem> Last;
    // Seconds that the last ones take to vanish.
    float DisappearDelay = 0.5f;

    void Play(float delay, float duration, Vector2Int cell, DirectionEnum direction);
    void PlayLast() {
        if (Last && !_isCancelled) Last->Play();
    }
    void Cancel() { _isCancelled = true; }

private:
    Task<> PlayAll(float delay, float duration, Ref<SceneObject> shown);

    Disposables _playing;
    bool _isCancelled = false;
};

}  // namespace Quarro
