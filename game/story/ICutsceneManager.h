#pragma once

#include "game/Namespaces.h"

#include <string>

namespace Quarro {

class CutsceneLoader;

// An occasion for a cutscene.
class ICutsceneRequest {
public:
    virtual ~ICutsceneRequest() = default;
};

// The game has just been started; one that was interrupted may go on.
class AppStartCutsceneRequest : public ICutsceneRequest {};

// The player has won the last level of the tutorial.
class TutorialCompleteCutsceneRequest : public ICutsceneRequest {};

// The player leaves a level that he has won.
class LevelCompleteCutsceneRequest : public ICutsceneRequest {
public:
    explicit LevelCompleteCutsceneRequest(std::string levelId) : LevelId(std::move(levelId)) {}

    const std::string LevelId;
};

class ICutsceneManager {
public:
    virtual ~ICutsceneManager() = default;

    // True if there is a cutscene for this occasion, which plays then. Null: without a loader of its own.
    virtual bool TryPlay(const ICutsceneRequest& request, CutsceneLoader* loader) = 0;
};

}  // namespace Quarro
