#include "game/app/scenes/DigAnimation.h"

#include "engine/base/Random.h"
#include "engine/scene/RegisterComponent.h"

#include <algorithm>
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
        .Add("FarPaw", &DigAnimation::_farPaw)
        .Add("Crumbs", &DigAnimation::_crumbs)
        .Add("Pit", &DigAnimation::_pit);
}

void DigAnimation::OnEnabled() {
    AnimateFrom(0.0f, 1.0f, RoundSeconds, [this](float round) { Pose(round); })
        .Eased(Ease::Linear)
        .Endless()
        .AddTo(UntilDisabled);

    _flights.assign(_crumbs.size(), {});
    for (std::size_t i = 0; i < _crumbs.size(); ++i) {
        if (!_crumbs[i]) continue;
        SceneObject& crumb = *_crumbs[i];
        // They are in the air from the first moment, spread over the flight.
        float lead = static_cast<float>(i) / static_cast<float>(_crumbs.size());
        AnimateFrom(0.0f, 1.0f, FlightSeconds,
                    [this, i, lead, &crumb](float share) {
                        Fly(crumb, _flights[i], std::fmod(share + lead, 1.0f));
                    })
            .Eased(Ease::Linear)
            .Endless()
            .For(crumb)
            .AddTo(UntilDisabled);
    }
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

void DigAnimation::Fly(SceneObject& crumb, Flight& flight, float share) const {
    constexpr float Gravity = 1500;
    // Deep enough for the floor to hide it.
    constexpr float Buried = -30;
    Random& random = Random::Visual();
    if (share < flight.Last) {
        float rise = random.Range(330.0f, 600.0f);
        float secondsInAir = 2 * rise / Gravity;
        flight.Speed = {-random.Range(220.0f, 440.0f) / secondsInAir, rise};
        flight.Spin = random.Range(-720.0f, 720.0f);
        flight.Size = random.Range(0.7f, 1.5f);
    }
    flight.Last = share;
    float seconds = share * static_cast<float>(FlightSeconds);
    Vector2 way = flight.Speed * seconds + Vector2(0, -Gravity / 2 * seconds * seconds);
    crumb.SetLocalPosition(_pit + way);
    crumb.SetLocalRotation(flight.Spin * seconds);
    float size = way.Y < Buried ? 0 : flight.Size * std::min(1.0f, share * 8);
    crumb.SetLocalScale({size, size});
}

}  // namespace Quarro
