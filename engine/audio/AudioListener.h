#pragma once

#include "engine/scene/ComponentType.h"

namespace Engine {

// Sounds that have a place are heard from where its object is. Stands on the camera.
class AudioListener : public ComponentOf<AudioListener> {
public:
    void OnLateFrame() override;
    void OnDisabled() override;
};

}  // namespace Engine
