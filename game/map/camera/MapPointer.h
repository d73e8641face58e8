#pragma once

#include "engine/graphics/SpriteRenderer.h"
#include "game/level/cameras/CameraTarget.h"

namespace Quarro {

class CScreenTouch;
class InputModel;
class MapNavigationModel;

// Lies on what a key or button would choose. Seen until the player touches the screen, and from the next key
// on.
class MapPointer : public ComponentOf<MapPointer> {
public:
    static void Describe(Description<MapPointer>& fields);
    void Construct(InputModel& input, CScreenTouch& touch, MapNavigationModel& navigation);

    Ref<CameraTarget> Target;

    void OnFrame() override;

private:
    Vector2 _velocity;
};

}  // namespace Quarro
