#pragma once

#include "engine/graphics/SpriteRenderer.h"
#include "game/level/cameras/CameraTarget.h"

namespace Quarro {

class CScreenTouch;
class InputModel;
class MapManager;
class MapNavigationModel;

// Marks the cell that the Enter key or a gamepad button would select. Only shown while the map is
// interactable. Hidden once the player touches the screen, until he uses keys or a gamepad again.
class MapPointer : public ComponentOf<MapPointer> {
public:
    static void Describe(Description<MapPointer>& fields);
    void Construct(InputModel& input, CScreenTouch& touch, MapNavigationModel& navigation,
                   const MapManager& map);

    Ref<CameraTarget> Target;

    void OnFrame() override;

private:
    Vector2 _velocity;
};

}  // namespace Quarro
