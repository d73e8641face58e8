#pragma once

#include "engine/animation/Figure.h"
#include "game/audio/AudioDirector.h"

namespace Quarro {

// Plays a sound each time one of a figure's animation clips ends or starts over.
class AudioSkeletonStateBinder : public ComponentOf<AudioSkeletonStateBinder> {
public:
    struct AudioBinding {
        static void Describe(Description<AudioBinding>& fields);
        // The clip's name.
        std::string StateName;
        AudioEventEnum Event = AudioEventEnum::None;
    };
    static void Describe(Description<AudioSkeletonStateBinder>& fields);

    Ref<Figure> Skeleton;
    Ref<Quarro::AudioDirector> AudioDirector;
    std::vector<AudioBinding> Bindings;

    void OnCreated() override;
};

}  // namespace Quarro
