#pragma once

#include "engine/graphics/SpriteRenderer.h"
#include "game/level/cameras/CameraTarget.h"

namespace Quarro {

class CScreenTouch;
class InputModel;
class MapManager;
class MapNavigationModel;

// Lies on what a key or button would choose, while the map lets the player choose. Seen until he touches the
// screen, and from the next key on.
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
