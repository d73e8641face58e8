#pragma once

#include "engine/base/Vector2Int.h"
#include "engine/graphics/VirtualCamera.h"
#include "engine/ui/UiRect.h"
#include "game/level/cameras/CameraTarget.h"

#include <optional>

namespace Quarro {

class CamerasModel;
class CScreenTouch;
class GamepadDraggableCameraTarget;
class MapBuilderModel;
class MapNavigationModel;
class WorldCameraOffsetModel;
struct ViewPush;

namespace Scenes {
class SceneModel;
}

// Moves the camera to what the player wants to see. He can move it away again, but not off the land.
class MapCameraTarget : public ComponentOf<MapCameraTarget> {
public:
    static void Describe(Description<MapCameraTarget>& fields);
    void Construct(MapNavigationModel& model, MapBuilderModel& builder, WorldCameraOffsetModel& offset,
                   CScreenTouch& touch, Scenes::SceneModel& scene, CamerasModel& cameras);

    Ref<CameraFrame> Frame;
    Ref<VirtualCamera> View;

    void OnFrame() override;

private:
    // Returns where the view comes to rest. A short push leads to the next place in its direction, or back to
    // the one the player left. None if the view stays where he let go.
    std::optional<Vector2> PositionAfter(const ViewPush& push) const;
    void SelectOrMoveTo(Vector2 place);
    void MoveTo(Vector2Int cell);
    void GlideTo(Vector2 place, CameraPositionStateEnum state);
    // Returns the offset from `place` at which the view shows the land around it, not half the sky.
    Vector2 OffsetForLand(Vector2 place) const;
    // The same, with the next level in view too, if both fit.
    Vector2 OffsetForNextLevel(Vector2 place) const;
    Vector2 HalfView() const;
    // The part of the view that no notch hides, relative to its centre.
    Rect SafeView() const;
    // The area that `thing` covers, relative to the view's centre; an empty one at `corner` if it is null.
    Rect CoveredBy(const Ref<UiRect>& element, Vector2 corner) const;
    // Slows the camera down while the player pushes on with no land ahead.
    void SlowDownBeyondLand();
    // Called when the player has let go of the view. Does nothing if the camera itself led it there.
    void ReturnToLand();

    MapNavigationModel* _model = nullptr;
    const MapBuilderModel* _builder = nullptr;
    WorldCameraOffsetModel* _offset = nullptr;
    const CScreenTouch* _touch = nullptr;
    const GamepadDraggableCameraTarget* _stick = nullptr;
    const CamerasModel* _cameras = nullptr;
    // Whether the camera has been placed on the map. From then on it glides.
    bool _isPlaced = false;
    // Half the view's size. When this or `_purse` changes, the camera's offset is recalculated.
    Vector2 _halfView;
    // The area that the purse covers, relative to the view's centre.
    Rect _purse;
    Vector2 _previousPosition;
    Vector2 _glidedTo;
    bool _isMoving = false;
};

}  // namespace Quarro
