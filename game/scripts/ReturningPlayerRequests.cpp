#include "game/scripts/ReturningPlayerRequests.h"

#include "engine/data/Preferences.h"
#include "engine/flow/Task.h"
#include "engine/scene/World.h"
#include "engine/scripts/ScriptRequests.h"
#include "game/meta/notifications/NotificationManager.h"
#include "game/story/video/VideoItem.h"

namespace Quarro {

// Marks the videos that greet new players as seen.
static Task<> SkipGreeting(VideoModelPromise videos) {
    VideoModel& videoModel = *co_await videos;
    for (const std::shared_ptr<const VideoItem>& video : VideoDatabase::Instance()->All()) {
        if (video->Check(AppStartVideoRequest())) videoModel.FinishedVideos.Add(video->ResourceId);
    }
}

static Task<> PrepareReturningPlayer(TutorialSettingsPromise tutorial, AccountSettingsPromise account,
                                     VideoModelPromise videos, CutsceneModelPromise cutscenes,
                                     std::string how) {
    TutorialSettingsModel& tutorialSettings = *co_await tutorial;
    tutorialSettings.TutorialCompleted.Set(true);
    std::vector heard{DialogIdEnum::MapIntro1};
    if (how == "told") {
        heard = EnumValues<DialogIdEnum>();
        CutsceneModel& cutsceneModel = *co_await cutscenes;
        for (const auto& cutscene : CutsceneDatabase::Instance()->All()) cutsceneModel.SetFinished(*cutscene);
    }
    for (DialogIdEnum dialog : heard) {
        if (!tutorialSettings.DialogsLog.Contains(dialog)) tutorialSettings.DialogsLog.Add(dialog);
    }
    (*co_await account).PolicyAccepted.Set(how != "unasked");
    co_await SkipGreeting(videos);
}

void ReturningPlayerRequests::Construct(TutorialSettingsPromise& tutorial, AccountSettingsPromise& account,
                                        VideoModelPromise& videos, CutsceneModelPromise& cutscenes,
                                        Preferences& preferences, World& world) {
    world.System<ScriptRequests>()
        .Add("returning",
             [this, &tutorial, &account, &videos, &cutscenes, &preferences](std::string_view how) {
                 if (how != "unasked")
                     preferences.SetInt(NotificationManager::RequestPreference,
                                        static_cast<int>(NotificationManager::RequestEnum::Denied));
                 _disposables.Run(
                     PrepareReturningPlayer(tutorial, account, videos, cutscenes, std::string(how)),
                     "preparing a returning player");
                 return true;
             })
        .AddTo(_disposables);
    world.System<ScriptRequests>()
        .Add("greeted",
             [this, &videos](std::string_view) {
                 _disposables.Run(SkipGreeting(videos), "skipping the greeting");
                 return true;
             })
        .AddTo(_disposables);
}

}  // namespace Quarro
