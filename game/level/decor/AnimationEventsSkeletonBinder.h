#pragma once

#include "engine/animation/Figure.h"
#include "game/Namespaces.h"

namespace Quarro {

// Lets events in its object's clips start clips of other figures. For instance, the butterflies at the exit
// take off when the rope for Pelko comes down.
class AnimationEventsSkeletonBinder : public ComponentOf<AnimationEventsSkeletonBinder> {
public:
    struct SkeletonAnimationSettings {
        static void Describe(Description<SkeletonAnimationSettings>& fields);

        Ref<Figure> Animation;
        // The name of the figure's clip.
        std::string Name;
        bool Loop = false;
    };
    static void Describe(Description<AnimationEventsSkeletonBinder>& fields);

    std::vector<SkeletonAnimationSettings> Animations;

    // Called by clip events, whose argument is the index into `Animations`. Logs an error if there is no such
    // entry.
    void PlaySkeletonAnimation(int index);
};

}  // namespace Quarro
