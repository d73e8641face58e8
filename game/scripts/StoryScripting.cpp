/*
 * Reports the dialogs, letters, cutscenes and videos of the story to scripts and lets scripts
 * start them. Reports read the live state and give an empty text when there is nothing to tell.
 * Requests look up the name first and fail if it is unknown, then clear the record that the item
 * was seen where one would matter, and only then start it. Models that load later are reached
 * through promises, which are polled with TryGet and never waited for.
 */
#include "game/scripts/StoryScripting.h"

#include "engine/flow/Clocks.h"
#include "engine/scene/World.h"
#include "engine/scripts/ScriptRequests.h"
#include "engine/scripts/StateReport.h"
#include "game/story/cutscenes/CutsceneManager.h"
#include "game/story/dialogs/IDialogs.h"
#include "game/story/messenger/IMessenger.h"
#include "game/story/video/VideoItem.h"
#include "game/story/video/VideoManager.h"

#include <algorithm>

namespace Quarro {

void StoryScripting::Construct(World& world, IDialogs& dialogs, IMessenger& messenger,
                               CutsceneManager& cutscenes, VideoManager& videos,
                               TutorialSettingsPromise& settings) {
    ExposeDialogs(world, dialogs, settings);
    ExposeLetters(world, messenger, settings);
    ExposeCutscenesAndVideos(world, cutscenes, videos);
}

// The promise is taken by value so that the handler below can keep its own copy after this method
// has returned.
void StoryScripting::ExposeDialogs(World& world, IDialogs& dialogs, TutorialSettingsPromise settings) {
    world.System<StateReport>()
        .Add([&dialogs]() -> std::string {
            // Holds the line in a local variable, so the test and the use of its Id see the same
            // message.
            const IDialogs::MessagePointer line = dialogs.CurrentMessage().Value();
            return line ? "speech " + line->Id : "";
        })
        .AddTo(_disposables);
    auto& requests = world.System<ScriptRequests>();
    requests
        .Add("dialog",
             [&dialogs, settings](std::string_view name) {
                 // The names are those of the enum's values. An unknown one fails here, before the
                 // log or the dialogs are touched.
                 std::optional<DialogIdEnum> dialog = ParseEnum<DialogIdEnum>(name);
                 if (!dialog) return false;
                 // The player may have heard this dialog. Forget that, so that it is shown again.
                 if (TutorialSettingsModel* const* model = settings.TryGet())
                     (*model)->DialogsLog.Remove(*dialog);
                 // Comes after the removal from the log. If the settings haven't loaded yet, the
                 // removal is skipped and the dialog is still requested.
                 dialogs.ShowDialog(*dialog);
                 return true;
             })
        .AddTo(_disposables);
    // Makes dialogs advance by themselves, at the pace of a fast reader. Questions still wait for an answer.
    requests
        .Add("listening",
             [this, &dialogs](std::string_view) {
                 constexpr double SecondsPerLine = 0.8;
                 // The subscription has a member of its own, so asking again replaces the timer
                 // instead of adding a second one that would advance the lines twice as fast. It
                 // lasts as long as this object, across dialogs.
                 _autoAdvance = Interval(SecondsPerLine).Subscribe([&dialogs] {
                     const IDialogs::MessagePointer line = dialogs.CurrentMessage().Value();
                     // Between dialogs there is no line and the tick does nothing. The timer isn't
                     // tied to the start of a line, so a line that appears 0.5 seconds after a
                     // tick is advanced 0.3 seconds later.
                     if (line && !line->ConfirmationSettings) dialogs.Next().Execute();
                 });
                 return true;
             })
        .AddTo(_disposables);
}

void StoryScripting::ExposeLetters(World& world, IMessenger& messenger, TutorialSettingsPromise settings) {
    world.System<StateReport>()
        .Add([&messenger]() -> std::string {
            const auto& letters = messenger.MessagesLog();
            // An empty messenger adds no line at all, rather than "letters 0 unread 0".
            if (letters.IsEmpty()) return "";
            auto isUnread = [](const IMessenger::MessagePointer& letter) { return !letter->IsRead; };
            // With three letters in the log, one of which has IsRead unset, this gives "letters 3
            // unread 1".
            return "letters " + std::to_string(letters.Count()) + " unread " +
                   std::to_string(std::ranges::count_if(letters, isUnread));
        })
        .AddTo(_disposables);
    world.System<ScriptRequests>()
        .Add("letter",
             [&messenger, settings](std::string_view name) {
                 std::optional<DialogIdEnum> dialog = ParseEnum<DialogIdEnum>(name);
                 TutorialSettingsModel* const* model = settings.TryGet();
                 // Unlike a dialog, a letter needs the settings to be loaded, because its entry in
                 // the log must be removed before it is added. A script can try again later.
                 if (!dialog || !model) return false;
                 // The player may have read this letter. Forget that, so that it is delivered again.
                 (*model)->DialogsLog.Remove(*dialog);
                 // The order counts: the old letters go first, so that the messenger holds only
                 // the requested dialog, and then the state is switched to the chat.
                 messenger.Clear();
                 messenger.AddDialog().Execute({*dialog, nullptr});
                 messenger.State().Set(MessengerStateEnum::Chat);
                 return true;
             })
        .AddTo(_disposables);
}

void StoryScripting::ExposeCutscenesAndVideos(World& world, CutsceneManager& cutscenes,
                                              VideoManager& videos) {
    world.System<StateReport>()
        .Add([modelPromise = cutscenes.GetModelAsync()] {
            // TryGet gives a pointer to the stored model pointer, or null while the model is
            // loading, hence the double dereference. Until then the report stays empty.
            CutsceneModel* const* model = modelPromise.TryGet();
            // The active cutscene is stored as an ID, and an empty one means that none is being
            // shown.
            bool isActive = model && !(*model)->ActiveCutscene.Value().empty();
            return isActive ? "cutscene " + (*model)->ActiveCutscene.Value() : "";
        })
        .AddTo(_disposables);
    world.System<StateReport>()
        .Add([modelPromise = videos.GetModelAsync()] {
            VideoModel* const* model = modelPromise.TryGet();
            // Here the model holds a pointer to the video itself, so null means that none is being
            // shown.
            bool isActive = model && (*model)->ActiveVideo.Value();
            return isActive ? "video " + (*model)->ActiveVideo.Value()->VideoId : "";
        })
        .AddTo(_disposables);
    auto& requests = world.System<ScriptRequests>();
    requests
        .Add("cutscene",
             [&cutscenes](std::string_view id) {
                 std::shared_ptr<const CutsceneItem> cutscene = CutsceneDatabase::Instance()->GetItem(id);
                 // Both the cutscene and the loaded model are needed, since the next step changes
                 // the model's list of finished cutscenes.
                 if (!cutscene || !cutscenes.GetModelAsync().TryGet()) return false;
                 // The player may have seen this cutscene. Forget that, so that it counts as new.
                 (*cutscenes.GetModelAsync().TryGet())->FinishedCutscenes.Remove(cutscene->ResourceId);
                 cutscenes.Play(cutscene.get(), nullptr);
                 return true;
             })
        .AddTo(_disposables);
    requests
        .Add(
            "video",
            [&videos, &cutscenes](std::string_view id) {
                std::shared_ptr<const VideoItem> video = VideoDatabase::Instance()->GetItem(id);
                if (!video || !videos.GetModelAsync().TryGet()) return false;
                // Forget the cutscenes that follow the video, so that they are shown again.
                const VideoCompleteCutsceneRequest videoCompletion(video->ResourceId);
                // Picks the cutscenes by asking each one whether it answers the completion of this
                // video, so no list of pairs has to be kept here.
                for (const auto& cutscene : CutsceneDatabase::Instance()->All()) {
                    if (cutscene->Check(&videoCompletion))
                        (*cutscenes.GetModelAsync().TryGet())->FinishedCutscenes.Remove(cutscene->ResourceId);
                }
                videos.Play(*video, VideoRedirectionEnum::LoadInitialScene);
                return true;
            })
        .AddTo(_disposables);
}

}  // namespace Quarro
