#pragma once

#include "engine/animation/ParticleSystem.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/scene/SceneObject.h"
#include "game/level/fog/LightSpotSource.h"

#include <optional>

namespace Quarro {

class IFogManager;

// A lamp or a fire: opens the fog around it, and flickers.
class LightSpotBehaviour : public ComponentOf<LightSpotBehaviour> {
public:
    static void Describe(Description<LightSpotBehaviour>& fields);
    // Without fog it is no more than a picture.
    void Construct(IFogManager* fog) { _fog = fog; }

    // Where the light is; its own object unless there is another.
    Ref<SceneObject> LightTransform;
    float Radius = 2;
    // What of the radius and of the glow's size the flickering takes away at most. A light without any stays
    // as it is.
    float SpotRadiusImpact = 0.03f;
    float GlowScaleImpact = 0.3f;
    Ref<SceneObject> Glow;
    // Shines as long as this can be seen. None: always.
    Ref<SpriteRenderer> Flame;
    // Shines only while these burn, and as brightly as the brightest of them.
    Ref<ParticleSystem> Sparks;

    void OnEnabled() override;

private:
    void Shine();
    static float DrawBrightness();

    IFogManager* _fog = nullptr;
    Property<Vector2> _position;
    Property<float> _radius;
    std::optional<LightSpotSource> _source;
    float _brightness = 0;
    float _wantedBrightness = 0;
};

}  // namespace Quarro
