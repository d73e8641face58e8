#pragma once

#include "engine/base/Vector2Int.h"
#include "game/level/cameras/CameraTarget.h"

namespace Quarro {

class MapBuilderModel;
class MapNavigationModel;

// Leads the camera to what the player wants to see. He can lead it away again.
class MapCameraTarget : public ComponentOf<MapCameraTarget> {
public:
    static void Describe(Description<MapCameraTarget>& fields);
    void Construct(MapNavigationModel& model, MapBuilderModel& builder);

    Ref<CameraFrame> Frame;

private:
    void MoveTo(Vector2Int cell);

    // From the first frame around the map on it glides.
    bool _isPlaced = false;
};

}  // namespace Quarro
