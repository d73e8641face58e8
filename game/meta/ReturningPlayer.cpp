/*
 * Answers the script request "returning" by changing the settings to those of a player who has
 * finished the tutorial and already seen the map's introduction.
 */
#include "game/meta/ReturningPlayer.h"

#include "engine/flow/Task.h"
#include "engine/scene/ScriptRequests.h"
#include "engine/scene/World.h"

namespace Quarro {

static Task<> Return(TutorialSettingsPromise tutorial, AccountSettingsPromise account, bool isPolicyAccepted) {
    TutorialSettingsModel& past = *co_await tutorial;
    past.TutorialCompleted.Set(true);
    if (!past.DialogsLog.Contains(DialogIdEnum::MapIntro1)) past.DialogsLog.Add(DialogIdEnum::MapIntro1);
    (*co_await account).PolicyAccepted.Set(isPolicyAccepted);
}

void ReturningPlayer::Construct(TutorialSettingsPromise& tutorial, AccountSettingsPromise& account, World& world) {
    world.System<ScriptRequests>()
        .Add("returning",
             [this, &tutorial, &account](std::string_view asked) {
                 // Every argument except "unasked" marks the policy as accepted. The request is
                 // reported as handled right away, while the settings change only once both
                 // promises are fulfilled.
                 _disposables.Run(Return(tutorial, account, asked != "unasked"), "letting a player return");
                 return true;
             })
        .AddTo(_disposables);
}

}  // namespace Quarro
