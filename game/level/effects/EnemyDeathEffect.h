#pragma once

#include "engine/animation/Figure.h"
#include "engine/flow/Task.h"
#include "game/app/pool/IPooled.h"

namespace Quarro {

// The remains of a beaten enemy, shown for a moment.
class EnemyDeathEffect : public ComponentOf<EnemyDeathEffect>, public IPooled {
public:
    static void Describe(Description<EnemyDeathEffect>& fields);

    // Seconds until the effect is over.
    float Duration = 0.5f;
    Ref<Figure> Skeleton;
    // The figure plays one of these clips at random.
    std::vector<std::string> AnimationNames;

    void Play();

private:
    Task<> ReturnToPoolLater();

    Disposables _returnTask;
};

}  // namespace Quarro
