#pragma once

#include "engine/scene/ComponentType.h"

namespace Engine {

// Positioned sounds are heard from where its object is. Belongs on the camera.
class AudioListener : public ComponentOf<AudioListener> {
public:
    void OnLateFrame() override;
    void OnDisabled() override;
};

}  // namespace Engine
