#pragma once

#include "engine/flow/Disposables.h"
#include "game/story/cutscenes/CutsceneModel.h"
#include "game/story/video/VideoModel.h"
#include "game/ui/settings/AccountSettingsModel.h"
#include "game/ui/settings/TutorialSettingsModel.h"

namespace Engine {
class Preferences;
class World;
}  // namespace Engine

namespace Quarro {

// Lets scripts start with a player who has played before and goes straight to the map: "ask returning". With
// "ask returning unasked" he still has to accept the privacy policy and is asked about reminders; with "ask
// returning told" he has heard and seen the whole story. "ask greeted" only skips the video that greets new
// players.
class ReturningPlayerRequests {
public:
    void Construct(TutorialSettingsPromise& tutorial, AccountSettingsPromise& account,
                   VideoModelPromise& videos, CutsceneModelPromise& cutscenes, Preferences& preferences,
                   World& world);

private:
    Disposables _disposables;
};

}  // namespace Quarro
