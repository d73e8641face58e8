/*
 * Drives a light source from a scene object. Before each frame, `Shine` writes the position and
 * the radius into two properties, which `_source` follows and passes on to the fog.
 */
#include "game/level/fog/LightSpotBehaviour.h"

#include "engine/base/Random.h"
#include "engine/flow/Clocks.h"
#include "engine/scene/RefField.h"
#include "engine/scene/RegisterComponent.h"
#include "game/app/App.h"
#include "game/level/fog/IFogManager.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(LightSpotBehaviour);

void LightSpotBehaviour::Describe(Description<LightSpotBehaviour>& fields) {
    fields.Add("LightTransform", &LightSpotBehaviour::LightTransform)
        .Add("Radius", &LightSpotBehaviour::Radius)
        .Add("SpotRadiusImpact", &LightSpotBehaviour::SpotRadiusImpact)
        .Add("Glow", &LightSpotBehaviour::Glow)
        .Add("GlowScaleImpact", &LightSpotBehaviour::GlowScaleImpact)
        .Add("Flame", &LightSpotBehaviour::Flame)
        .Add("Sparks", &LightSpotBehaviour::Sparks);
}

void LightSpotBehaviour::OnEnabled() {
    if (!_fog) return;
    App::PreFrameScheduler().Subscribe([this] { Shine(); }).AddTo(UntilDisabled);
    // Gives the properties real values before a source is built on them and registered. The source
    // is created once and reused when the component is enabled again.
    Shine();
    if (!_source) _source.emplace(_position, _radius);
    _fog->Register(*_source).AddTo(UntilDisabled);
}

void LightSpotBehaviour::Shine() {
    constexpr float EasingRate = 8;
    _position.Set((LightTransform ? *LightTransform : Object()).Position().XY());
    if (SpotRadiusImpact > 0 || Glow) {
        const Clocks& clocks = Clocks::Current();
        if (clocks.Frame() % 3 == 0) _wantedDimming = PickDimming();
        // The dimming glides towards its target, which changes every third frame. A frame of 1/60
        // second covers about 13% of the gap; the cap prevents overshooting in frames longer than
        // 1/8 second.
        const float fraction = std::min(1.0f, clocks.Delta() * EasingRate);
        _dimming += (_wantedDimming - _dimming) * fraction;
    }
    const SpriteRenderer* flame = Flame.Get();
    const float strength = (flame ? flame->Color.A : 1) * (Sparks ? Sparks->HighestOpacity() : 1);
    // With a radius of 2, full strength, full dimming and an impact of 0.03, this gives 1.94.
    _radius.Set(Radius * strength * (1 - _dimming * SpotRadiusImpact));
    const float glowScale = 1 - GlowScaleImpact * _dimming;
    if (Glow) Glow->SetLocalScale({glowScale, glowScale});
}

// Returns how strongly to dim the light, from 0 to 1, at random. About half of the values are 1, and few are
// below a quarter, which makes the light flicker like a candle.
float LightSpotBehaviour::PickDimming() {
    std::uint64_t bits = 0;
    // Draws again while the low four bits are below 4, but at most five times, so a small value
    // can still get through.
    for (int i = 0; i < 5 && (bits & 12) == 0; ++i) bits = Random::Visual().Next();
    // 6 becomes 0.4, while 15 to 31 all become 1.
    return static_cast<float>(std::min<std::uint64_t>(bits & 31, 15)) / 15;
}

}  // namespace Quarro
