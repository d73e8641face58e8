/*
 * Handles two script requests that write the traces of earlier play into the settings, the
 * preferences and the story's models. Each handler starts a task and returns at once; the task
 * waits for one model after another, as each may still be loading, and changes it as soon as it is
 * there. A script that gets its answer can't yet rely on all changes being made.
 */
#include "game/scripts/ReturningPlayerRequests.h"

#include "engine/data/Preferences.h"
#include "engine/flow/Task.h"
#include "engine/scene/World.h"
#include "engine/scripts/ScriptRequests.h"
#include "game/meta/notifications/NotificationManager.h"
#include "game/story/video/VideoItem.h"

namespace Quarro {

// Takes the promise by value because a coroutine that is suspended needs its own copy. Only videos
// that would answer the request made at the app's start are marked; the others stay unseen.
static Task<> MarkGreetingVideosSeen(VideoModelPromise videos) {
    VideoModel& videoModel = *co_await videos;
    for (const std::shared_ptr<const VideoItem>& video : VideoDatabase::Instance()->All()) {
        if (video->Check(AppStartVideoRequest())) videoModel.FinishedVideos.Add(video->ResourceId);
    }
}

static Task<> PrepareReturningPlayer(TutorialSettingsPromise tutorial, AccountSettingsPromise account,
                                     VideoModelPromise videos, CutsceneModelPromise cutscenes,
                                     std::string option) {
    TutorialSettingsModel& tutorialSettings = *co_await tutorial;
    tutorialSettings.TutorialCompleted.Set(true);
    // One dialog is enough for a plain returning player. With "told" this list is replaced by
    // every value of the enum.
    std::vector heardDialogs{DialogIdEnum::MapIntro1};
    if (option == "told") {
        heardDialogs = EnumValues<DialogIdEnum>();
        CutsceneModel& cutsceneModel = *co_await cutscenes;
        for (const auto& cutscene : CutsceneDatabase::Instance()->All()) cutsceneModel.SetFinished(*cutscene);
    }
    for (DialogIdEnum dialog : heardDialogs) {
        // The check keeps a dialog from being logged twice when the request is repeated or the
        // player has really heard it.
        if (!tutorialSettings.DialogsLog.Contains(dialog)) tutorialSettings.DialogsLog.Add(dialog);
    }
    (*co_await account).PolicyAccepted.Set(option != "unasked");
    co_await MarkGreetingVideosSeen(videos);
}

void ReturningPlayerRequests::Construct(TutorialSettingsPromise& tutorial, AccountSettingsPromise& account,
                                        VideoModelPromise& videos, CutsceneModelPromise& cutscenes,
                                        Preferences& preferences, World& world) {
    world.System<ScriptRequests>()
        .Add("returning",
             [this, &tutorial, &account, &videos, &cutscenes, &preferences](std::string_view option) {
                 // Stored before the task starts, so this answer doesn't have to wait for any
                 // model. With "unasked" the preference keeps whatever value it has.
                 if (option != "unasked")
                     preferences.SetInt(NotificationManager::AnswerKey,
                                        static_cast<int>(NotificationManager::RequestEnum::Denied));
                 // The option is copied into a string because the task may still run after the
                 // text behind the view is gone.
                 _disposables.Run(
                     PrepareReturningPlayer(tutorial, account, videos, cutscenes, std::string(option)),
                     "preparing a returning player");
                 return true;
             })
        .AddTo(_disposables);
    world.System<ScriptRequests>()
        .Add("greeted",
             [this, &videos](std::string_view) {
                 _disposables.Run(MarkGreetingVideosSeen(videos), "skipping the greeting");
                 return true;
             })
        .AddTo(_disposables);
}

}  // namespace Quarro
