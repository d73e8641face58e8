#pragma once

#include "engine/graphics/VirtualCamera.h"

namespace Engine {

// Lets the camera on its object show what the foremost virtual camera looks at, late in each frame, in real
// time. Another one takes over with a cut.
class CameraBrain : public ComponentOf<CameraBrain> {
public:
    // None while there is no virtual camera.
    VirtualCamera* Shown() const { return _shown.Get(); }

    void OnLateFrame() override;

private:
    Ref<VirtualCamera> _shown;
};

}  // namespace Engine
