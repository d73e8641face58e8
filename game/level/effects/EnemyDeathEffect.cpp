/*
 * Plays a random clip and returns the effect to its pool after `Duration` seconds, however long
 * the clip is.
 */
#include "game/level/effects/EnemyDeathEffect.h"

#include "engine/base/Random.h"
#include "engine/flow/Clocks.h"
#include "engine/scene/RegisterComponent.h"

namespace Quarro {

REGISTER_COMPONENT(EnemyDeathEffect);

void EnemyDeathEffect::Describe(Description<EnemyDeathEffect>& fields) {
    fields.Add("Duration", &EnemyDeathEffect::Duration)
        .Require("Skeleton", &EnemyDeathEffect::Skeleton)
        .Require("AnimationNames", &EnemyDeathEffect::AnimationNames);
}

void EnemyDeathEffect::Play() {
    const int choice = Random::Visual().Range(0, static_cast<int>(AnimationNames.size()));
    Skeleton->Play(0, AnimationNames[static_cast<std::size_t>(choice)]);
    // Drops the wait of an earlier `Play`, which could otherwise return the effect in the middle
    // of this one.
    _returnTask.Clear();
    _returnTask.Run(ReturnToPoolLater(), "the end of an enemy");
}

Task<> EnemyDeathEffect::ReturnToPoolLater() {
    co_await Delay(Duration);
    ReturnToPool();
}

}  // namespace Quarro
