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

// Moves the camera to the object that the player selects. He can also move the camera himself. If he leaves
// it too far from the land, it returns to the land.
class MapCameraTarget : public ComponentOf<MapCameraTarget> {
public:
    static void Describe(Description<MapCameraTarget>& fields);
    void Construct(MapNavigationModel& model, MapBuilderModel& builder, WorldCameraOffsetModel& offset,
                   CScreenTouch& touch, Scenes::SceneModel& scene, CamerasModel& cameras);

    Ref<CameraFrame> Frame;
    Ref<VirtualCamera> View;

    void OnFrame() override;

private:
    // Returns where the view goes when the player releases the stick, or nothing if it stays.
    //
    // - Long push: to the nearest object within two cells, if any.
    // - Short push: to the nearest object, unless the push began there; otherwise to the next one in the
    // push's
    //   direction; otherwise back to where it began.
    std::optional<Vector2> PositionAfter(const ViewPush& push) const;
    void SelectOrMoveTo(Vector2 position);
    void MoveTo(Vector2Int cell);
    void SetGoal(Vector2 position, CameraPositionStateEnum state);
    // Returns the camera offset at which the view from `position` shows the land around it instead of empty
    // sky.
    Vector2 OffsetForLand(Vector2 position) const;
    // Like `OffsetForLand`, but also brings the next unfinished level into view, unless it is too far from
    // `position`.
    Vector2 OffsetForNextLevel(Vector2 position) const;
    Vector2 HalfView() const;
    // Returns the area of the view that no notch hides, in units, relative to the view's centre.
    Rect SafeView() const;
    // Returns the area that `element` covers, in units, relative to the view's centre. If `element` is null,
    // returns an empty area at `corner`.
    Rect AreaCoveredBy(const Ref<UiRect>& element, Vector2 corner) const;
    // Slows the camera down while the player moves it with no land ahead.
    void SlowDownBeyondLand();
    // Moves the view back if the player has left it too far from the land. Called when the view comes to
    // rest.
    void ReturnIfFarFromLand();

    MapNavigationModel* _model = nullptr;
    const MapBuilderModel* _builder = nullptr;
    WorldCameraOffsetModel* _offset = nullptr;
    const CScreenTouch* _touch = nullptr;
    const GamepadDraggableCameraTarget* _gamepadTarget = nullptr;
    const CamerasModel* _cameras = nullptr;
    // Whether the camera has been placed on the map. From then on it glides.
    bool _isPlaced = false;
    // Half the view's size. When this or `_purseArea` changes, the camera's offset is recalculated.
    Vector2 _halfView;
    // The area that the display of the player's currencies covers, relative to the view's centre.
    Rect _purseArea;
    Vector2 _previousPosition;
    // Where the camera last moved to by itself. If the camera is still there, the player hasn't moved it
    // since.
    Vector2 _lastGoal;
    bool _isMoving = false;
};

}  // namespace Quarro
