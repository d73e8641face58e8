#pragma once

#include "game/audio/IAudio.h"

namespace Quarro {

// Brings the game's sound to the objects of one scene.
class AudioContextModel {
public:
    void Construct(IAudio& audio) { Audio = &audio; }

    IAudio* Audio = nullptr;
};

}  // namespace Quarro
