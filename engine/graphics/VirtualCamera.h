#pragma once

#include "engine/data/Description.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/World.h"

#include <vector>

namespace Engine {

class Collider;

// A view of the scene that follows an object smoothly and shows nothing outside an outline. It draws nothing
// itself: cameras with a `CameraBrain` show the view of the virtual camera with the highest priority.
class VirtualCamera : public ComponentOf<VirtualCamera> {
public:
    static void Describe(Description<VirtualCamera>& fields);

    // The object to follow. Null leaves the camera where it is.
    Ref<SceneObject> Follow;
    // From the followed object to the middle of the view.
    Vector2 Offset;
    // How long the camera takes to catch up with a sudden move. 0 keeps it right on the followed object.
    float DampingSeconds = 0.1f;
    // Half the height of the view, in units.
    float OrthographicSize = 5;
    // The outline that the view stays inside. Must be convex with at most 8 corners, and may change at any
    // time. If the view is wider or higher than the outline, it is centred on the outline in that direction.
    Ref<Collider> Confiner;
    // The virtual camera with the highest priority is shown; among equals, the one enabled last.
    int Priority = 0;
    // Shifts the view, even beyond the outline: for shaking it.
    Vector2 ShakeOffset;

    // Makes the camera jump to its goal in the next frame, instead of gliding there.
    void Snap() { _hasGoal = false; }

    // Moves the camera's object. `CameraBrain` calls this in each frame, but only for the camera that is
    // shown. `aspect` is the view's width divided by its height.
    void Advance(float seconds, float aspect);

    void OnEnabled() override;
    void OnDisabled() override;

private:
    Vector2 Confined(Vector2 position, float aspect) const;

    bool _hasGoal = false;
    // Where the camera was heading in the last frame.
    Vector2 _goal;
};

// All enabled virtual cameras, in the order in which they were enabled.
struct VirtualCameras : WorldSystem {
    std::vector<VirtualCamera*> All;
};

}  // namespace Engine
