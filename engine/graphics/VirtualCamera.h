#pragma once

#include "engine/data/Description.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/World.h"

#include <vector>

namespace Engine {

class Collider;

// A view of the scene that follows an object smoothly and shows nothing outside an outline. It draws nothing
// itself; cameras with a `CameraBrain` show the view of the foremost virtual camera.
class VirtualCamera : public ComponentOf<VirtualCamera> {
public:
    static void Describe(Description<VirtualCamera>& fields);

    // Null leaves the camera where its own object is.
    Ref<SceneObject> Follow;
    // From the followed object to the middle of the picture.
    Vector2 Offset;
    // How long it takes to catch up with a sudden move. 0 keeps it right on the followed object.
    float DampingSeconds = 0.1f;
    // Half the height of the view, in units.
    float OrthographicSize = 5;
    // The outline. Convex; may change at any time. Along an axis where the picture is larger, the outline is
    // shown in its middle.
    Ref<Collider> Confiner;
    // The highest is the foremost; among equals, the one enabled last.
    int Priority = 0;
    // Shifts the picture, even beyond the outline. For shaking it.
    Vector2 ShakeOffset;

    // Jumps to its goal in the next frame, instead of gliding there.
    void Snap() { _isOnWay = false; }

    // Called by the brain: moves its object, for a picture that is `aspect` times as wide as high.
    void Advance(float seconds, float aspect);

    void OnEnabled() override;
    void OnDisabled() override;

private:
    Vector2 Confined(Vector2 place, float aspect) const;

    bool _isOnWay = false;
    // In the last frame.
    Vector2 _goal;
};

// All enabled virtual cameras, in the order in which they were enabled.
struct VirtualCameras : WorldSystem {
    std::vector<VirtualCamera*> All;
};

}  // namespace Engine
