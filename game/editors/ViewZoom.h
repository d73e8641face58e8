#pragma once

#include "engine/scene/ComponentType.h"
#include "game/input/touch/ScreenTouch.h"

namespace Engine {
class InputState;
}

namespace Quarro {

class CamerasModel;
class CScreenTouch;

// Two fingers or the wheel bring the view on its object nearer, or farther away. It stays as it is left:
// whoever builds needs the whole as well as the single cell.
class ViewZoom : public ComponentOf<ViewZoom> {
public:
    void Construct(CScreenTouch& touch, CamerasModel& cameras);

private:
    void Scale(float factor);
    void ScaleAround(Vector2 world, float factor);

    float _fingerDistance = 0;
};

}  // namespace Quarro
