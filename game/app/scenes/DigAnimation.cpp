#include "game/app/scenes/DigAnimation.h"

#include "engine/scene/RegisterComponent.h"

#include <cmath>
#include <numbers>

namespace Quarro {

REGISTER_COMPONENT(DigAnimation);

void DigAnimation::Describe(Description<DigAnimation>& fields) {
    fields.Add("Body", &DigAnimation::_body)
        .Add("Head", &DigAnimation::_head)
        .Add("Ear", &DigAnimation::_ear)
        .Add("Tail", &DigAnimation::_tail)
        .Add("NearPaw", &DigAnimation::_nearPaw)
        .Add("FarPaw", &DigAnimation::_farPaw);
}

void DigAnimation::OnEnabled() {
    AnimateFrom(0.0f, 1.0f, RoundSeconds, [this](float round) { Pose(round); })
        .Eased(Ease::Linear)
        .Endless()
        .AddTo(UntilDisabled);
}

void DigAnimation::Pose(float round) {
    // How far a paw reaches out, 1 to -1. The other one is half a round behind; what hangs loose comes late.
    auto wave = [round](float behind) { return std::cos((round - behind) * 2 * std::numbers::pi_v<float>); };
    auto turn = [](const Ref<SceneObject>& part, float degrees) {
        if (part) part->SetLocalRotation(degrees);
    };
    turn(_nearPaw, -8 + 30 * wave(0));
    turn(_farPaw, -8 + 30 * wave(0.5f));
    turn(_body, 1.2f * wave(0.1f));
    turn(_head, -9 + 4 * wave(0.2f));
    turn(_ear, 6 + 10 * wave(0.45f));
    turn(_tail, 14 * wave(0.3f));
}

}  // namespace Quarro
