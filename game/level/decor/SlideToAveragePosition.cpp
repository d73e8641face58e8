/*
 * Each frame, averages the positions of the active targets and moves the object smoothly towards
 * the result. `_velocity` carries the speed of the motion from one frame to the next.
 */
#include "game/level/decor/SlideToAveragePosition.h"

#include "engine/animation/SmoothDamp.h"
#include "engine/flow/Clocks.h"
#include "engine/scene/RefField.h"
#include "engine/scene/RegisterComponent.h"

namespace Quarro {

REGISTER_COMPONENT(SlideToAveragePosition);

void SlideToAveragePosition::Describe(Description<SlideToAveragePosition>& fields) {
    fields.Add("SmoothTime", &SlideToAveragePosition::SmoothTime)
        .Add("Targets", &SlideToAveragePosition::Targets);
}

void SlideToAveragePosition::OnFrame() {
    const float delta = Clocks::Current().Delta();
    Vector3 sum;
    int count = 0;
    for (const Ref<SceneObject>& target : Targets) {
        if (!target || !target->IsActive()) continue;
        sum = sum + target->Position();
        ++count;
    }
    // `delta` is 0 during a pause.
    if (count == 0 || delta <= 0) return;
    // Active targets at x = 0 and 4 give 2, wherever an inactive third one is. Without active
    // targets, the object stays where it is.
    const Vector3 middle = sum * (1 / static_cast<float>(count));
    Object().SetPosition(SmoothDamp(Object().Position(), middle, _velocity, SmoothTime, delta));
}

}  // namespace Quarro
