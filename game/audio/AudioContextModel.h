#pragma once

#include "game/app/tools/RandomizerWithNoDuplicates.h"
#include "game/audio/IAudio.h"

#include <map>
#include <memory>
#include <string>

namespace Quarro {

// Brings the game's sound to the objects of one scene.
class AudioContextModel {
public:
    void Construct(IAudio& audio) { Audio = &audio; }

    IAudio* Audio = nullptr;
    // By the kind of sound: what one thing has just played, its neighbour doesn't say again.
    std::map<std::string, std::shared_ptr<Utils::RandomizerWithNoDuplicates>> Pickers;
};

}  // namespace Quarro
