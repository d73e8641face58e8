#pragma once

#include "engine/data/Description.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/World.h"

#include <vector>

namespace Engine {

class Collider;

// A way to look at a scene: follows an object softly and shows nothing beyond an outline. It draws nothing
// itself; cameras with a `CameraBrain` show what the foremost of all virtual cameras looks at.
class VirtualCamera : public ComponentOf<VirtualCamera> {
public:
    static void Describe(Description<VirtualCamera>& fields);

    // None: it stays where its object is.
    Ref<SceneObject> Follow;
    // From there to the middle of the picture.
    Vector2 Offset;
    // How long it takes to catch up with a leap. 0 keeps it with what it follows.
    float DampingSeconds = 0.1f;
    // Half the height of the picture, in units.
    float OrthographicSize = 5;
    // Convex; it may change at any time. Along an axis on which it is smaller than the picture, it lies in
    // the picture's middle.
    Ref<Collider> Confiner;
    // The highest one is the foremost, among equals the one that came last.
    int Priority = 0;
    // Moves the picture aside, also beyond the outline. For what shakes it.
    Vector2 Push;

    // The next picture shows its goal, without a glide there.
    void Snap() { _isOnWay = false; }

    // The brain's part: moves its object on, for a picture that is `aspect` times as wide as high.
    void Advance(float seconds, float aspect);

    void OnEnabled() override;
    void OnDisabled() override;

private:
    Vector2 Confined(Vector2 place, float aspect) const;

    bool _isOnWay = false;
    // Of the last picture.
    Vector2 _goal;
};

// All that are switched on, in the order in which they came.
struct VirtualCameras : WorldSystem {
    std::vector<VirtualCamera*> All;
};

}  // namespace Engine
