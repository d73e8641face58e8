#pragma once

#include "engine/scene/ComponentType.h"

namespace Engine {

// Sounds are heard from the position of this component's object, usually the camera.
class AudioListener : public ComponentOf<AudioListener> {
public:
    void OnLateFrame() override;
    void OnDisabled() override;
};

}  // namespace Engine
