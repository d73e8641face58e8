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
    // Plays a cutscene that is due for `request`. Returns false if there is none. Always returns false until
    // the saved data has been loaded, and while the player is in a catalog of his own levels.
    virtual bool TryPlay(const ICutsceneRequest& request, CutsceneLoader* loader) = 0;
};

}  // namespace Quarro
