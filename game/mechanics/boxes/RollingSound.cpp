/*
 * Compares the wheels' speeds with a threshold in each frame and toggles the moving sound when the
 * result changes.
 */
#include "game/mechanics/boxes/RollingSound.h"

#include "engine/scene/RegisterComponent.h"

#include <algorithm>
#include <cmath>

namespace Quarro {

REGISTER_COMPONENT(RollingSound);

void RollingSound::Describe(Description<RollingSound>& fields) {
    fields.Require("Wheels", &RollingSound::Wheels)
        .Add("MinAngularSpeed", &RollingSound::MinAngularSpeed)
        .Require("AudioDirector", &RollingSound::AudioDirector);
}

void RollingSound::OnFrame() {
    bool isPlaying = std::ranges::any_of(Wheels, [this](const Ref<Rigidbody>& wheel) {
        // Empty and inactive wheels don't count. Either direction does: with a limit of 80, a
        // wheel at -90 is heard and one at exactly 80 isn't.
        return wheel && wheel->Object().IsActive() && std::abs(wheel->AngularVelocity()) > MinAngularSpeed;
    });
    // The exchange comes first, so the new state is stored even when there is no `AudioDirector`.
    if (isPlaying == std::exchange(_isPlaying, isPlaying) || !AudioDirector) return;
    AudioDirector->Model().ToggleEvent.Next({AudioEventEnum::MovingOnGround, isPlaying});
}

}  // namespace Quarro
