#pragma once

#include "engine/base/Vector2Int.h"
#include "game/level/cameras/CameraTarget.h"

namespace Quarro {

class MapBuilderModel;
class MapNavigationModel;
class WorldCameraOffsetModel;

// Leads the camera to what the player wants to see. He can lead it away again.
class MapCameraTarget : public ComponentOf<MapCameraTarget> {
public:
    static void Describe(Description<MapCameraTarget>& fields);
    void Construct(MapNavigationModel& model, MapBuilderModel& builder, WorldCameraOffsetModel& offset);

    Ref<CameraFrame> Frame;

    void OnFrame() override;

private:
    void MoveTo(Vector2 place);
    // From a place to the middle of the picture that shows it with the land around it, not half the sky.
    Vector2 LeanAt(Vector2 place) const;

    const MapBuilderModel* _builder = nullptr;
    WorldCameraOffsetModel* _offset = nullptr;
    // From the first frame around the map on it glides.
    bool _isPlaced = false;
    // What the camera sees, since it was last led.
    Vector2 _view;
};

}  // namespace Quarro
