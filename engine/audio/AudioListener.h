#pragma once

#include "engine/scene/ComponentType.h"

namespace Engine {

// Makes its object's position the point from which positioned sounds are heard. Belongs on the camera.
class AudioListener : public ComponentOf<AudioListener> {
public:
    void OnLateFrame() override;
    void OnDisabled() override;
};

}  // namespace Engine
