/*
 * Feeds the body's velocity into one shared `ImpactProcessor` in every fixed step and sends a
 * sound event when the recorded changes look like a hit. Both checks must run in each step, wall
 * before ground, as both add to the same history.
 */
#include "game/level/bodies/AudioImpactProcessor.h"

#include "engine/scene/RegisterComponent.h"

namespace Quarro {

REGISTER_COMPONENT(AudioImpactProcessor);

void AudioImpactProcessor::Describe(Description<AudioImpactProcessor>& fields) {
    fields.Require("Body", &AudioImpactProcessor::Body)
        .Require("AudioDirector", &AudioImpactProcessor::AudioDirector)
        .Add("MinVerticalHeight", &AudioImpactProcessor::MinVerticalHeight)
        .Add("MinHorizontalAccelerationRate", &AudioImpactProcessor::MinHorizontalAccelerationRate);
}

void AudioImpactProcessor::OnFixedStep() {
    if (DetectWallHit()) AudioDirector->Model().Event.Next(AudioEventEnum::WallImpact);
    if (DetectGroundHit()) AudioDirector->Model().Event.Next(AudioEventEnum::GroundImpact);
}

bool AudioImpactProcessor::DetectWallHit() {
    constexpr float MinHorizontalSpeed = 1;
    _impactProcessor.StoreVelocity(Body->Velocity());
    // Slow bodies are left out first, since at a tiny speed even a small change is a large ratio.
    return _impactProcessor.MaxHorizontalVelocityUnsigned() > MinHorizontalSpeed &&
           _impactProcessor.GetHorizontalAccelerationRatioUnsigned() > MinHorizontalAccelerationRate;
}

bool AudioImpactProcessor::DetectGroundHit() {
    constexpr float MinFallVelocity = 1, MinDecelerationRatio = 3;
    float height = _impactProcessor.Tick(Body->Velocity());
    // Falling is negative: a fall at speed 4 passes, as -4 < -1. It must also have been braked
    // sharply and from high enough.
    return _impactProcessor.MaxFallVelocity() < -MinFallVelocity &&
           _impactProcessor.GetFallDecelerationRatio() > MinDecelerationRatio && height > MinVerticalHeight;
}

}  // namespace Quarro
