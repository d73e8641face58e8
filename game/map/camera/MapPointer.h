#pragma once

#include "engine/graphics/SpriteRenderer.h"
#include "game/level/cameras/CameraTarget.h"

namespace Quarro {

class CScreenTouch;
class InputModel;
class MapManager;
class MapNavigationModel;

// Marks the cell that the Enter key or a gamepad button would select. Visible while the player can use the
// map (see `MapManager::IsInteractable`), unless he last used the touch screen.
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
