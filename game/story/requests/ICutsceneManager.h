#pragma once

#include "game/story/requests/CutsceneRequests.h"

namespace Quarro {

class CutsceneLoader;
struct CutsceneItem;

class ICutsceneManager {
public:
    virtual ~ICutsceneManager() = default;

    // Without a loader, the game changes to the scene for cutscenes. A null cutscene does nothing.
    virtual void Play(const CutsceneItem* cutscene, CutsceneLoader* loader) = 0;
    // Plays the cutscene for this occasion. Returns false if there is none.
    virtual bool TryPlay(const ICutsceneRequest& request, CutsceneLoader* loader) = 0;
};

}  // namespace Quarro
