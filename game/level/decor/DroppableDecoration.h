#pragma once

#include "engine/animation/Tween.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/physics/Rigidbody.h"
#include "game/content/objects/FallingDecoration.h"
#include "game/level/health/CHealth.h"

namespace Quarro {

// A hanging decoration. When it is hit or its ground is removed, it falls, spins and fades.
class DroppableDecoration : public ComponentOf<DroppableDecoration, FallingDecoration> {
public:
    static void Describe(Description<DroppableDecoration>& fields);

    Ref<Rigidbody> Body;
    // Collides with the ground once the decoration falls.
    Ref<Engine::Collider> Collider;
    // Receives hits, such as from explosions, until the decoration falls.
    Ref<Engine::Collider> Trigger;
    Ref<SpriteRenderer> View;
    // In degrees per second.
    float AngularVelocityMax = 360;
    // Roughly how many seconds the decoration falls before it starts to fade.
    float HideDelay = 1;
    // Seconds that the fading takes.
    float HideDuration = 1;

    void StartFalling() override { _health->KillImmediate.Execute(); }

    void OnCreated() override;

private:
    void SpinAndFade();
    void FadeChildren();

    Held<CHealth> _health;
    bool _hasStartedFalling = false;
    Tween _fadeTween;
};

}  // namespace Quarro
