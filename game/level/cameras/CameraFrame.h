#pragma once

#include "engine/base/EnumNames.h"
#include "engine/flow/Subject.h"
#include "engine/graphics/Camera.h"
#include "game/Namespaces.h"

namespace Engine {
class PolygonCollider;
}

namespace Quarro {

class SceneDimensionsModel;

NAMED_ENUM(CameraProjectionEnum, Orthogonal = 0, Isometric = 1)

// Limits the camera to a frame: the level or map with a margin around it, and at least as large as the
// camera's view. In levels, the whole view stays inside the frame (see `VirtualCamera::Confiner`). On maps
// and in the level editor, where the player can drag the view, only the middle of the view does.
//
// The frame's outline is stored in the polygon collider on the same object. Disable that collider, so that
// nothing touches it, and keep the object at the world's origin.
class CameraFrame : public ComponentOf<CameraFrame> {
public:
    using ProjectionTypeEnum = CameraProjectionEnum;
    static void Describe(Description<CameraFrame>& fields);

    void Construct(SceneDimensionsModel& dimensions);

    // Each time a level or map is built, the frame is made large enough for this camera's view.
    Ref<Engine::Camera> Camera;
    ProjectionTypeEnum ProjectionType = ProjectionTypeEnum::Orthogonal;
    // The minimum margin around the level or map, in cells.
    Vector2 FrameOffset;

    Subject<Engine::Rect> OnFrameChanged;

    // The current frame. Empty until the first level or map is built.
    const Engine::Rect& Rect() const { return _rect; }
    Vector2 Center() const;
    bool OverlapPoint(Vector2 position) const;
    // Returns the point itself if it is inside the frame.
    Vector2 ClosestPoint(Vector2 position) const;

    Engine::Rect LevelSizeToWorldFrame(const Engine::Rect& level) const;
    void SetupFrame(const Engine::Rect& frame);

private:
    PolygonCollider& Outline() const;

    Engine::Rect _rect;
};

}  // namespace Quarro
