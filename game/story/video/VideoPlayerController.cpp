/*
 * Takes one video at a time from `Preparing` to `Playing` and on to `Completed` or `Stopped`.
 * `LoadAndPlay` starts an asynchronous load; `OnFrame` waits for the clip to be prepared, starts
 * picture, sound and music together, then updates the subtitle and looks for the end. A non-null
 * `_item` means that a video is in progress. Both `End` and `OnDestroyed` clear it through
 * `Release`, so an ending is handled once.
 */
#include "game/story/video/VideoPlayerController.h"

#include "engine/base/Log.h"
#include "engine/device/Device.h"
#include "engine/flow/Clocks.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/SceneObject.h"
#include "game/services/analytics/AnalyticsEvent.h"
#include "game/services/localization/TextPalette.h"
#include "game/services/localization/TranslationManager.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(VideoPlayerController);

void VideoPlayerController::Describe(Description<VideoPlayerController>& fields) {
    fields.Require("VideoPlayer", &VideoPlayerController::_video)
        .Require("AudioSource", &VideoPlayerController::_sound)
        .Require("MusicSource", &VideoPlayerController::_music)
        .Require("SubtitleText", &VideoPlayerController::_subtitleText)
        .Require("SubtitleContainer", &VideoPlayerController::_subtitleContainer);
}

void VideoPlayerController::LoadAndPlay(std::shared_ptr<const VideoItem> video) {
    // Ends a video that is still in progress, which also cancels its loading. Otherwise this does
    // nothing.
    Skip();
    _item = std::move(video);
    _audio = _item->GetLocalizedAudio();
    // Counting starts before the load, so `MaxPreparationSeconds` limits loading and preparing
    // together.
    _preparationSeconds = 0;
    _status.Set(VideoStatusEnum::Preparing);
    _device->KeepScreenOn(true);
    ShowSubtitle(nullptr);
    // With the previous clip still set, `OnFrame` could find it prepared and begin before the new
    // one is loaded.
    _video->SetClip(nullptr);
    _loadingTasks.Run(Load(), "loading a video");
}

Task<> VideoPlayerController::Load() {
    std::shared_ptr<const VideoClip> clip = co_await _item->LoadClip();
    if (!clip) co_return Skip();
    _durationSeconds = clip->Seconds();
    // A video without audio tracks passes null for both sources and plays silently. This comes
    // before `SetClip`, because `OnFrame` starts the sounds as soon as the clip is prepared.
    bool isSoundReady = PrepareSound(*_sound, _audio ? _audio->ClipRef.TryLoad() : nullptr) &&
                        PrepareSound(*_music, _audio ? _audio->MusicRef.TryLoad() : nullptr);
    if (!isSoundReady) co_return Skip();
    _video->SafeSize = _item->SafeSize;
    _video->SetClip(std::move(clip));
}

bool VideoPlayerController::PrepareSound(AudioSource& source, std::shared_ptr<AudioClip> clip) {
    source.Clip = std::move(clip);
    if (!source.Clip) return true;
    const double seconds = source.Clip->Seconds();
    if (seconds == 0) {
        Log::Error("Unable to load audio clip for '" + _item->ResourceId + "'. Error: '" +
                   source.Clip->Path() + " has no sound'");
        return false;
    }
    source.Clip->Preload();
    // The longest part decides when the video is over: a clip of 20 seconds with music of 25
    // seconds gives 25.
    _durationSeconds = std::max(_durationSeconds, seconds);
    return true;
}

void VideoPlayerController::OnFrame() {
    if (!_item) return;
    if (_video->HasEndedEarly()) return Skip();
    if (_status.Value() == VideoStatusEnum::Preparing) {
        // Game time is capped per frame, so a single long frame can't use up `MaxPreparationSeconds`.
        _preparationSeconds += Clocks::Current().Delta();
        // Checked before the time limit, so a video that becomes ready in the very frame in which
        // time runs out still plays.
        if (_video->IsPrepared().Value()) return Begin();
        if (_preparationSeconds > MaxPreparationSeconds) Skip();
        return;
    }
    double now = _video->PlaybackSeconds();
    if (now >= _durationSeconds) return End(VideoStatusEnum::Completed);
    ShowSubtitle(SubtitleAt(now));
}

void VideoPlayerController::Begin() {
    _video->Play();
    _sound->Play();
    _music->Play();
    _status.Set(VideoStatusEnum::Playing);
}

void VideoPlayerController::End(VideoStatusEnum status) {
    if (!_item) return;
    // Must come before the players stop and the status changes, because it reports the playback
    // position and checks the old status.
    Release(status);
    _video->Stop();
    _sound->Stop();
    _music->Stop();
    ShowSubtitle(nullptr);
    // Set last: subscribers may close the window, which calls `Skip` again. By then `_item` is
    // null, so that call does nothing.
    _status.Set(status);
}

void VideoPlayerController::OnDestroyed() {
    if (_item) Release(VideoStatusEnum::Stopped);
}

void VideoPlayerController::Release(VideoStatusEnum status) {
    _loadingTasks.Clear();
    // The local pointer keeps the item alive for the report below. A video skipped 12 seconds into
    // playback is reported with 12 and true; one skipped while preparing isn't reported.
    std::shared_ptr<const VideoItem> item = std::exchange(_item, nullptr);
    _device->KeepScreenOn(false);
    if (_status.Value() == VideoStatusEnum::Playing)
        Corvane::Analytics::AnalyticsEvent::VideoComplete(item->ResourceId, _video->PlaybackSeconds(),
                                                          status == VideoStatusEnum::Stopped);
}

// Relies on the lines being sorted by `StartTime`. With lines from 1 to 3 and from 5 to 8 seconds,
// second 6 gives the second line. Second 4 gives null, because the latest line to start has
// already ended, and so does second 3, as the end is exclusive.
const SubtitleLine* VideoPlayerController::SubtitleAt(double seconds) const {
    const SubtitleLine* latest = nullptr;
    for (const SubtitleLine& line : _audio ? std::span(_audio->Subtitles) : std::span<const SubtitleLine>()) {
        if (line.StartTime <= seconds) latest = &line;
    }
    return latest && seconds < latest->EndTime() ? latest : nullptr;
}

void VideoPlayerController::ShowSubtitle(const SubtitleLine* line) {
    _subtitleContainer->SetActive(line != nullptr);
    // This runs every frame, so the text is translated and formatted only when the line changes.
    if (std::exchange(_shownSubtitle, line) == line || !line) return;
    auto palette = Core::Databases::TextPaletteDatabase::GetDefault();
    _subtitleText->SetText(palette->FormatRichText(
        Corvane::SDK::Localization::TranslationManager::GetTranslation(line->TranslationKey)));
}

}  // namespace Quarro
