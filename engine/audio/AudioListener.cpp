/*
 * Gives the engine its object's position in each late frame, and clears it when disabled, so that
 * distance stops mattering.
 */
#include "engine/audio/AudioListener.h"

#include "engine/audio/AudioEngine.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

REGISTER_COMPONENT(AudioListener);

void AudioListener::OnLateFrame() {
    if (AudioEngine* engine = AudioEngine::Current()) engine->SetListener(Object().Position().XY());
}

void AudioListener::OnDisabled() {
    if (AudioEngine* engine = AudioEngine::Current()) engine->SetListener({});
}

}  // namespace Engine
