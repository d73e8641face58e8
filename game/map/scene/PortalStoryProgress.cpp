#include "game/map/scene/PortalStoryProgress.h"

#include "game/content/items/StageItem.h"
#include "game/story/dialogs/DialogBindings.h"
#include "game/story/video/StageCompleteVideoRequest.h"
#include "game/story/video/VideoItem.h"

namespace Quarro {

void PortalStoryProgress::Construct(DialogBindings& bindings, TutorialSettingsPromise& settings,
                                    VideoModelPromise& videos) {
    _bindings = &bindings;
    _settingsPromise = settings;
    _videoModelPromise = videos;
}

Task<bool> PortalStoryProgress::IsLastDialogDueAsync(Held<MapProgressModel> stage) const {
    if (!stage->Portal.Value().IsCompleted()) co_return false;
    DialogIdEnum lastDialog =
        _bindings->PortalBindings.GetPortalCompleteDialog(stage->Stage->ResourceId, true);
    if (lastDialog == DialogIdEnum::Undefined) co_return false;
    TutorialSettingsModel* settings = co_await _settingsPromise;
    co_return !settings->DialogsLog.Contains(lastDialog);
}

Task<bool> PortalStoryProgress::IsStageEndDueAsync(Held<MapProgressModel> stage) const {
    if (!stage->Portal.Value().IsCompleted()) co_return false;
    const bool isDialogDue = co_await IsLastDialogDueAsync(stage);
    if (isDialogDue) co_return true;
    const VideoModel* videos = co_await _videoModelPromise;
    const std::shared_ptr<const VideoItem> film =
        videos->FindDue(StageCompleteVideoRequest(stage->Stage->ResourceId));
    // Only counts films that are shown once. A repeating film would be due forever, and the player could
    // never move on to the next stage.
    co_return film && film->RepeatPolicy == VideoRepeatPolicyEnum::SingleShow;
}

Task<PortalProgressData> PortalStoryProgress::GetLastSeenPortalAsync(Held<MapProgressModel> stage) const {
    bool isEndDue = co_await IsStageEndDueAsync(stage);
    TutorialSettingsModel* settings = co_await _settingsPromise;
    auto isDue = [settings](DialogIdEnum dialog) {
        return dialog != DialogIdEnum::Undefined && !settings->DialogsLog.Contains(dialog);
    };
    const PortalDialogBindings& dialogs = _bindings->PortalBindings;
    const std::string& stageId = stage->Stage->ResourceId;
    const PortalProgressData& portal = stage->Portal.Value();
    int partCount = portal.Progress.Amount;
    if (portal.IsCompleted() && !isEndDue) co_return portal;
    if (!portal.IsRevealed || isDue(dialogs.GetPortalRevealedDialog(stageId, true)))
        co_return portal.GetNotRevealed();
    bool isLastPartDialogDue =
        partCount > 0 && isDue(dialogs.GetAfterArtifactInstallationDialog(stageId, partCount - 1, true));
    if (!isEndDue && !isLastPartDialogDue) co_return portal;
    co_return portal.WithProgress({portal.Progress.Currency, partCount - 1, portal.Progress.Limit});
}

}  // namespace Quarro
