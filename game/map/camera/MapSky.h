#pragma once

#include "engine/graphics/Camera.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/Namespaces.h"

namespace Quarro {

class SceneToMapModel;

// The sky of the stage. It fills the picture at every size, and moves less than the land before it.
class MapSky : public ComponentOf<MapSky> {
public:
    static void Describe(Description<MapSky>& fields);
    void Construct(SceneToMapModel& model);

    Ref<Engine::Camera> Camera;
    // Of the way that the camera goes, as seen in the picture.
    float Motion = 0.2f;

private:
    void Follow();
};

}  // namespace Quarro
