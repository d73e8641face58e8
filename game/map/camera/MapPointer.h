#pragma once

#include "engine/graphics/SpriteRenderer.h"
#include "game/level/cameras/CameraTarget.h"

namespace Quarro {

class CScreenTouch;
class InputModel;
class MapManager;
class MapNavigationModel;

// Marks what a key or button would choose, while the map lets the player choose. Hidden once he touches the
// screen, and shown again from the next key press.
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
