/*
 * Holds what the flying boost objects share: creation, placement, throwing, the trail and the
 * explosion. `OnCreated` prepares the health and remembers the layer, so it must run before
 * `ConfigureBase` and `RestoreLayerLater`. The explosive and the body switcher are given the same
 * `CHealth`, so a single death drives both.
 */
#include "game/level/play/boosts/BoostObject.h"

#include "engine/scene/RegisterComponent.h"
#include "engine/scene/Wiring.h"
#include "game/content/items/InstantiateTemplate.h"
#include "game/level/BoostContextModel.h"
#include "game/player/PlayerModel.h"

#include <numbers>

namespace Quarro {

void BoostObject::Describe(Description<BoostObject>& fields) {
    fields.Require("Rigidbody", &BoostObject::_rigidbody)
        .Require("Explosive", &BoostObject::_explosive)
        .Require("BodySwitcher", &BoostObject::_bodySwitcher)
        .Add("TrailParticles", &BoostObject::_trailParticles)
        .Add("Audio", &BoostObject::_audio);
}

SceneObject* BoostObject::Instantiate(const AssetRef<Template>& templateRef, const PlayerModel& player) {
    SceneObject* pelko = player.Target.Value().Get();
    if (!pelko) return nullptr;
    SceneObject& scene = pelko->GetWorld()->Scene();
    return InstantiateTemplate(templateRef, scene, Wiring::ContainerOf(scene));
}

// Mirrors only the horizontal offset. With an offset of (2, 1) and Pelko looking left, the object
// lands at (-2, 1) from him. If he or his character is missing, it stays where it was created.
void BoostObject::PlaceBeside(const PlayerModel& player, Vector2 offset) {
    SceneObject* pelko = player.Target.Value().Get();
    const Held<ICharacterContext>& character = player.CharacterContext.Value();
    if (!pelko || !character) return;
    float directionX = ToVector2(character->LookDirection.Value()).X;
    Object().SetPosition(pelko->Position().XY() + Vector2(directionX * offset.X, offset.Y));
}

void BoostObject::OnCreated() {
    _health = CHealth::GetOrCreate({*this, *_rigidbody});
    _health->AddTo(UntilDestroyed);
    // Must be read before `ConfigureBase` moves the object to the spawn layer, or
    // `RestoreLayerLater` would put it back on the wrong one.
    _ownLayer = Body().Object().Layer();
    SetTrailActive(false);
}

void BoostObject::ConfigureBase(const ExplosiveSettings& settings, int spawnLayer,
                                BoostContextModel& context) {
    Body().Object().SetLayerRecursively(spawnLayer);
    _explosive->Configure(settings, Health());
    _bodySwitcher->Configure(Health());
    // The handler keeps a reference to `context` until the object is destroyed, so the context
    // must live at least that long.
    _explosive->OnExplode
        .Subscribe([this, &context] {
            PlaySound(AudioEventEnum::Explosion);
            context.Publish<ExplosionBoostEvent>(Body().Position());
        })
        .AddTo(UntilDestroyed);
}

void BoostObject::RestoreLayerLater() {
    constexpr float Seconds = 0.1f;
    Timer(Seconds)
        .Subscribe([this] { Body().Object().SetLayerRecursively(_ownLayer); })
        .AddTo(UntilDestroyed);
}

void BoostObject::Throw(float directionX, float force) {
    // The vector (±1, 1) has a length of √2. Dividing by it makes the size of the impulse equal to
    // `force`: a force of 10 gives about (7.07, 7.07) to the right.
    constexpr float DiagonalFactor = 1 / std::numbers::sqrt2_v<float>;
    Body().AddImpulse(Vector2(directionX, 1) * (force * DiagonalFactor));
}

void BoostObject::SetTrailActive(bool isActive) {
    for (const Ref<ParticleSystem>& trail : _trailParticles) {
        if (!trail) continue;
        if (isActive) {
            trail->Play();
        } else {
            trail->Stop();
        }
    }
}

}  // namespace Quarro
