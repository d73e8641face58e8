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

// Lets scripts begin with a player who has been here before, and goes straight to the map: "ask returning".
// With "ask returning unasked" he has still to accept the privacy policy there and is asked about reminders,
// with "ask returning told" he has heard and seen all of the story. "ask greeted" only leaves out the film
// that greets a new one.
class ReturningPlayer {
public:
    void Construct(TutorialSettingsPromise& tutorial, AccountSettingsPromise& account,
                   VideoModelPromise& videos, CutsceneModelPromise& cutscenes, Preferences& preferences,
                   World& world);

private:
    Disposables _disposables;
};

}  // namespace Quarro
