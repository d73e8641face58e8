#pragma once

#include "engine/animation/ParticleSystem.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/scene/SceneObject.h"
#include "game/level/fog/LightSpotSource.h"

#include <optional>

namespace Quarro {

class IFogManager;

// The light of an object, such as a lamp, an enemy or gold. It clears the fog around the object, and can
// flicker.
class LightSpotBehaviour : public ComponentOf<LightSpotBehaviour> {
public:
    static void Describe(Description<LightSpotBehaviour>& fields);
    // `fog` is null in scenes without fog, where the component does nothing.
    void Construct(IFogManager* fog) { _fog = fog; }

    // The object that marks the light's position. Defaults to the component's own.
    Ref<SceneObject> LightTransform;
    float Radius = 2;
    // Flickering reduces the light's radius and the glow's size by up to these fractions. A light with
    // neither a `SpotRadiusImpact` nor a `Glow` doesn't flicker.
    float SpotRadiusImpact = 0.03f;
    float GlowScaleImpact = 0.3f;
    Ref<SceneObject> Glow;
    // If set, the light's radius shrinks as this sprite fades.
    Ref<SpriteRenderer> Flame;
    // If set, the light's radius shrinks as these particles fade, and is 0 while there are none.
    Ref<ParticleSystem> Sparks;

    void OnEnabled() override;

private:
    void Shine();
    static float PickDimming();

    IFogManager* _fog = nullptr;
    Property<Vector2> _position;
    Property<float> _radius;
    std::optional<LightSpotSource> _source;
    float _dimming = 0;
    float _wantedDimming = 0;
};

}  // namespace Quarro
