#pragma once

#include "game/ui/windows/UiCanvas.h"

namespace Engine {
class UiImage;
}

namespace Quarro {

class CamerasModel;
class WorldLongPressTimer;

// A ring that fills up around a finger that is held on an object.
class LongPressWindow : public ComponentOf<LongPressWindow, UiCanvas> {
public:
    static void Describe(Description<LongPressWindow>& fields);
    void Construct(WorldLongPressTimer& timer, CamerasModel& cameras);

private:
    Ref<SceneObject> _timerObject;
    Ref<UiImage> _timerImage;
};

}  // namespace Quarro
