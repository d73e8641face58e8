#pragma once

#include "engine/graphics/VirtualCamera.h"

namespace Engine {

// Makes the camera on its object show the view of the virtual camera with the highest priority, even while
// the game is paused. Switches between virtual cameras without a transition.
class CameraBrain : public ComponentOf<CameraBrain> {
public:
    // The virtual camera shown most recently. Null if none has been shown yet, or if it has been destroyed.
    VirtualCamera* ShownCamera() const { return _shownCamera.Get(); }

    void OnLateFrame() override;

private:
    Ref<VirtualCamera> _shownCamera;
};

}  // namespace Engine
