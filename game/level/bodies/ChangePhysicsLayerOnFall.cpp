/*
 * Follows the state of an `OnFallTrigger`: `StableGround` selects `LayerOnGround`, and every other
 * state brings back the layer that the object had on creation.
 */
#include "game/level/bodies/ChangePhysicsLayerOnFall.h"

#include "engine/scene/RegisterComponent.h"

namespace Quarro {

REGISTER_COMPONENT(ChangePhysicsLayerOnFall);

void ChangePhysicsLayerOnFall::Describe(Description<ChangePhysicsLayerOnFall>& fields) {
    fields.Add("Trigger", &ChangePhysicsLayerOnFall::Trigger)
        .Add("LayerOnGround", &ChangePhysicsLayerOnFall::LayerOnGround);
}

void ChangePhysicsLayerOnFall::OnCreated() {
    if (!Trigger) Trigger = Object().Need<OnFallTrigger>();
    // Must be stored before subscribing, since the callback falls back on it.
    _initialLayer = Object().Layer();
    Trigger->State
        .Subscribe([this](FallStateEnum state) {
            Object().SetLayer(state == FallStateEnum::StableGround ? LayerOnGround : _initialLayer);
        })
        .AddTo(UntilDestroyed);
}

}  // namespace Quarro
