#pragma once

#include "game/story/ICutsceneManager.h"

namespace Quarro {

// Stands in for the player of cutscenes: there are none yet.
class CutsceneManager : public ICutsceneManager {
public:
    bool TryPlay(const ICutsceneRequest&, CutsceneLoader*) override { return false; }
};

}  // namespace Quarro
