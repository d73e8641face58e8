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

// Leads the camera to what the player wants to see. He can lead it away again, but not off the land.
class MapCameraTarget : public ComponentOf<MapCameraTarget> {
public:
    static void Describe(Description<MapCameraTarget>& fields);
    void Construct(MapNavigationModel& model, MapBuilderModel& builder, WorldCameraOffsetModel& offset,
                   CScreenTouch& touch, Scenes::SceneModel& scene, CamerasModel& cameras);

    Ref<CameraFrame> Frame;
    Ref<VirtualCamera> View;

    void OnFrame() override;

private:
    // Where the view comes to rest: a short push leads to the next place on its way, or back to the one that
    // he left. None: where he let go.
    std::optional<Vector2> PlaceAfter(const ViewPush& push) const;
    void GoTo(Vector2 place);
    void MoveTo(Vector2Int cell);
    void GlideTo(Vector2 place, CameraPositionStateEnum state);
    // From a place to the middle of the picture that shows it with the land around it, not half the sky.
    Vector2 LeanAt(Vector2 place) const;
    // The same, with the level that comes next in the picture, if both have room.
    Vector2 LeanToNextLevel(Vector2 place) const;
    Vector2 HalfPicture() const;
    // What no notch hides of it, from its middle.
    Rect SafePicture() const;
    // What lies over the map, from the picture's middle. Nothing in the corner if there is none.
    Rect CoveredBy(const Ref<UiRect>& thing, Vector2 corner) const;
    // While he pushes on, and no land lies ahead.
    void StopBeyondLand();
    // After he has let go, unless he is where he was led.
    void ReturnToLand();

    MapNavigationModel* _model = nullptr;
    const MapBuilderModel* _builder = nullptr;
    WorldCameraOffsetModel* _offset = nullptr;
    const CScreenTouch* _touch = nullptr;
    const GamepadDraggableCameraTarget* _stick = nullptr;
    const CamerasModel* _cameras = nullptr;
    // From the first frame around the map on it glides.
    bool _isPlaced = false;
    // What the camera sees, and what the purse covers of that, since it was last led.
    Vector2 _view;
    Rect _purse;
    Vector2 _placeBefore;
    Vector2 _ledTo;
    bool _isMoving = false;
};

}  // namespace Quarro
