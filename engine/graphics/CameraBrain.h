#pragma once

#include "engine/graphics/VirtualCamera.h"

namespace Engine {

// Makes the camera on its object show the view of the virtual camera with the highest priority, even while
// the game is paused. Changes from one virtual camera to another without a transition.
class CameraBrain : public ComponentOf<CameraBrain> {
public:
    // The virtual camera shown last. Null before the first one, and once it has been destroyed.
    VirtualCamera* Shown() const { return _shown.Get(); }

    void OnLateFrame() override;

private:
    Ref<VirtualCamera> _shown;
};

}  // namespace Engine
