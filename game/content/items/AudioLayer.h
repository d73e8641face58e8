#pragma once

#include "engine/data/Description.h"
#include "game/Namespaces.h"

#include <memory>
#include <vector>

namespace Engine {
class AudioClip;
}

namespace Quarro {

// The background sounds and music of a world or of a stage's map. An asset.
struct AudioLayer {
    static void Describe(Description<AudioLayer>& fields);

    std::vector<std::shared_ptr<AudioClip>> Ambient;
    std::vector<std::shared_ptr<AudioClip>> Music;
};

using WorldAudioLayer = AudioLayer;
using StageAudioLayer = AudioLayer;

}  // namespace Quarro
