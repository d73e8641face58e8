#pragma once

#include "game/story/requests/CutsceneRequests.h"

namespace Quarro {

class CutsceneLoader;
struct CutsceneItem;

class ICutsceneManager {
public:
    virtual ~ICutsceneManager() = default;

    // Without a loader it plays in a scene of its own, to which the game changes then. Null does nothing.
    virtual void Play(const CutsceneItem* cutscene, CutsceneLoader* loader) = 0;
    // True if there is a cutscene for this occasion, which plays then.
    virtual bool TryPlay(const ICutsceneRequest& request, CutsceneLoader* loader) = 0;
};

}  // namespace Quarro
