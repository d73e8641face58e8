#pragma once

#include "game/story/requests/CutsceneRequests.h"

namespace Quarro {

class CutsceneLoader;
struct CutsceneItem;

class ICutsceneManager {
public:
    virtual ~ICutsceneManager() = default;

    // Plays the cutscene in the loader's scene or, if `loader` is null, changes to the scene for cutscenes.
    // Does nothing if `cutscene` is null.
    virtual void Play(const CutsceneItem* cutscene, CutsceneLoader* loader) = 0;
    // Plays a cutscene that is due for `request`. Returns false if there is none.
    virtual bool TryPlay(const ICutsceneRequest& request, CutsceneLoader* loader) = 0;
};

}  // namespace Quarro
