#pragma once

#include "engine/graphics/VirtualCamera.h"

namespace Engine {

// Makes the camera on its object show the view of the foremost virtual camera, late in each frame, in real
// time. Switching to another one is a cut.
class CameraBrain : public ComponentOf<CameraBrain> {
public:
    // The virtual camera shown last. Null before the first one, and once it has been destroyed.
    VirtualCamera* Shown() const { return _shown.Get(); }

    void OnLateFrame() override;

private:
    Ref<VirtualCamera> _shown;
};

}  // namespace Engine
