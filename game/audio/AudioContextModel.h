#pragma once

#include "game/app/tools/RandomizerWithNoDuplicates.h"
#include "game/audio/IAudio.h"

#include <map>
#include <memory>
#include <string>

namespace Quarro {

// Gives the objects of one scene access to the game's sound.
class AudioContextModel {
public:
    void Construct(IAudio& audio) { Audio = &audio; }

    IAudio* Audio = nullptr;
    // One randomizer for each `AudioClip::NameWithoutNumber`, such as "sound/Step" for "sound/Step1" and
    // "sound/Step2". Objects share it, so that none repeats the clip that its neighbour has just played.
    std::map<std::string, std::shared_ptr<Utils::RandomizerWithNoDuplicates>> Randomizers;
};

}  // namespace Quarro
