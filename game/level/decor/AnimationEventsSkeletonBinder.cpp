#include "game/level/decor/AnimationEventsSkeletonBinder.h"

#include "engine/base/Log.h"
#include "engine/scene/RegisterComponent.h"

namespace Quarro {

REGISTER_COMPONENT(AnimationEventsSkeletonBinder);

void AnimationEventsSkeletonBinder::SkeletonAnimationSettings::Describe(
    Description<SkeletonAnimationSettings>& fields) {
    fields.Require("Animation", &SkeletonAnimationSettings::Animation)
        .Require("Name", &SkeletonAnimationSettings::Name)
        .Add("Loop", &SkeletonAnimationSettings::Loop);
}

void AnimationEventsSkeletonBinder::Describe(Description<AnimationEventsSkeletonBinder>& fields) {
    fields.Add("Animations", &AnimationEventsSkeletonBinder::Animations)
        .Method<&AnimationEventsSkeletonBinder::PlaySkeletonAnimation>("PlaySkeletonAnimation");
}

void AnimationEventsSkeletonBinder::PlaySkeletonAnimation(int index) {
    if (index < 0 || index >= static_cast<int>(Animations.size()))
        return Log::Error("Animation index is out of range! (index " + std::to_string(index) + ")");
    const SkeletonAnimationSettings& settings = Animations[static_cast<std::size_t>(index)];
    if (!settings.Animation) return;
    settings.Animation->Play(0, settings.Name, settings.Loop);
    settings.Animation->Advance(0);
}

}  // namespace Quarro
