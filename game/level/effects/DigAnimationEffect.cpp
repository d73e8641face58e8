/*
 * Shows the crumbs of a tile that is being dug. `Play` places the object at the cell, chooses the
 * side or bottom effect and starts a task that shows it, hides it and returns the object to its
 * pool.
 */
#include "game/level/effects/DigAnimationEffect.h"

#include "engine/flow/Clocks.h"
#include "engine/scene/RefField.h"
#include "engine/scene/RegisterComponent.h"

#include <stdexcept>

namespace Quarro {

REGISTER_COMPONENT(DigAnimationEffect);

void DigAnimationEffect::Describe(Description<DigAnimationEffect>& fields) {
    fields.Require("Side", &DigAnimationEffect::Side)
        .Require("Bottom", &DigAnimationEffect::Bottom)
        .Add("Last", &DigAnimationEffect::Last)
        .Add("DisappearDelay", &DigAnimationEffect::DisappearDelay);
}

void DigAnimationEffect::Play(float delay, float duration, Vector2Int cell, DirectionEnum direction) {
    const bool isSideways = direction == DirectionEnum::Left || direction == DirectionEnum::Right;
    // Other directions, such as up, throw before the object is changed.
    if (!isSideways && direction != DirectionEnum::Down)
        throw std::out_of_range("can't dig " + EnumText(direction));
    Object().SetPosition(Vector3(static_cast<Vector2>(cell)));
    // `Side` is mirrored for digging left. Setting 1 otherwise also undoes the mirroring of an
    // earlier use.
    Object().SetLocalScale({direction == DirectionEnum::Left ? -1.0f : 1.0f, 1});
    Side->SetActive(false);
    Bottom->SetActive(false);
    _isCancelled = false;
    // Clears the earlier run before the new one starts, as both would switch the same objects.
    _playTask.Clear();
    _playTask.Run(PlayAndReturnToPool(delay, duration, isSideways ? Side : Bottom), "crumbs of a tile");
}

Task<> DigAnimationEffect::PlayAndReturnToPool(float delay, float duration, Ref<SceneObject> effect) {
    co_await Delay(delay);
    // The flag is read only once, after the first delay. A cancelled run still reaches
    // `ReturnToPool`.
    if (!_isCancelled) {
        effect->SetActive(true);
        co_await Delay(delay + duration - DisappearDelay);
        // Particles stop `DisappearDelay` seconds before the effect is hidden.
        effect->ForEachBelow<ParticleSystem>(true, [](ParticleSystem& particles) { particles.Stop(); });
        co_await Delay(DisappearDelay);
        effect->SetActive(false);
    }
    ReturnToPool();
}

}  // namespace Quarro
