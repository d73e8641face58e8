#pragma once

#include "engine/graphics/Camera.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/Namespaces.h"

namespace Quarro {

class SceneToMapModel;

// The stage's sky. It fills the view at any size, and moves less than the land in front of it.
class MapSky : public ComponentOf<MapSky> {
public:
    static void Describe(Description<MapSky>& fields);
    void Construct(SceneToMapModel& model);

    Ref<Engine::Camera> Camera;
    // How far the sky moves across the view, as a fraction of how far the land does. Applies near the world's
    // origin; farther away, the sky moves less.
    float ParallaxFactor = 0.2f;

private:
    void FitToView();
};

}  // namespace Quarro
