/*
 * Registers the video assets, decides which video answers a request, and loads a video's clip and
 * sound. `VideoBinding::Check` matches a request by its type and, for a completed stage, by the
 * stage's id. `LoadClip` finds the clip by package path or by asset address and reads it on a
 * worker, while `GetLocalizedAudio` picks the track for the player's language. `AfterRead` rejects
 * a combination of settings that could never end.
 */
#include "game/story/video/VideoItem.h"

#include "engine/base/Log.h"
#include "engine/data/AssetType.h"
#include "engine/flow/Workers.h"
#include "game/services/localization/TranslationLanguage.h"
#include "game/services/localization/TranslationManager.h"
#include "game/story/video/StageCompleteVideoRequest.h"

#include <algorithm>

namespace Quarro {

using Corvane::SDK::Localization::TranslationLanguage;
using Corvane::SDK::Localization::TranslationManager;

REGISTER_ASSET(VideoItem, "story/videos");
REGISTER_ASSET(VideoDatabase, "Databases/VideoDatabase");

void VideoBinding::Describe(Description<VideoBinding>& fields) {
    fields.Add("BindingType", &VideoBinding::BindingType).Add("StageId", &VideoBinding::StageId);
}

bool VideoBinding::Check(const IVideoRequest& request) const {
    switch (BindingType) {
        case VideoBindingTypeEnum::None:
            return false;
        case VideoBindingTypeEnum::GameStart:
            return dynamic_cast<const AppStartVideoRequest*>(&request) != nullptr;
        case VideoBindingTypeEnum::StageComplete: {
            auto* completed = dynamic_cast<const StageCompleteVideoRequest*>(&request);
            // The cast gives null for other kinds of requests. A completion of stage "a" doesn't
            // match a binding to stage "b".
            return completed && completed->StageId == StageId;
        }
    }
    // Reached only when `BindingType` holds a number outside the enum, since each case above
    // returns.
    throw std::invalid_argument("a video belongs to an unknown moment");
}

void LocalizedAudio::Describe(Description<LocalizedAudio>& fields) {
    fields.Add("Language", &LocalizedAudio::Language).Add("AudioItem", &LocalizedAudio::AudioItem);
}

void VideoItem::Describe(Description<VideoItem>& fields) {
    fields.Include<IdentifiableScriptable>()
        .Add("VideoReferenceType", &VideoItem::VideoReferenceType)
        .Add("VideoRef", &VideoItem::VideoRef)
        .Add("VideoPath", &VideoItem::VideoPath)
        .Add("SafeSize", &VideoItem::SafeSize)
        .Add("RepeatPolicy", &VideoItem::RepeatPolicy)
        .Add("Binding", &VideoItem::Binding)
        .Add("AudioTracks", &VideoItem::AudioTracks);
}

void VideoItem::AfterRead(const Json&) {
    if (Binding.BindingType == VideoBindingTypeEnum::GameStart &&
        RepeatPolicy == VideoRepeatPolicyEnum::Repeatable)
        throw DataError("a GameStart video can't be Repeatable: it would follow itself for ever");
}

// Failures don't reach the caller as exceptions: they are logged and the result is null, so check
// it before use. The item must outlive the task, because the error message reads its members after
// the wait.
Task<std::shared_ptr<const VideoClip>> VideoItem::LoadClip() const {
    const bool isFile = VideoReferenceType == VideoReferenceTypeEnum::PackageFile;
    try {
        if (!isFile && VideoRef.IsEmpty()) throw DataError("VideoRef is empty");
        const std::string path =
            isFile ? Assets::Current().PathOf(VideoPath, "")
                   : Assets::Current().PathOf(VideoRef.Address, AssetLoader<VideoClip>::Extension);
        // Captures a copy of the path, so that the worker doesn't touch this item.
        auto read = [path] { return VideoClip::Read(path); };
        co_return co_await RunOnWorker(std::move(read));
    } catch (const std::exception& error) {
        Log::Error("Unable to load video clip for '" + ResourceId + "' by " +
                   (isFile ? "path: '" + VideoPath + "'" : std::string("address")) + ". Error: '" +
                   error.what() + "'");
    }
    co_return nullptr;
}

std::shared_ptr<const AudioItem> VideoItem::GetLocalizedAudio() const {
    // Needed for the last line, which takes the front of the list.
    if (AudioTracks.empty()) return nullptr;
    // Tries the current language, then English, then the first track. With German selected, French
    // and English tracks give English, while French and Italian ones give whichever is listed
    // first.
    for (TranslationLanguage language : {TranslationManager::Language(), TranslationLanguage::English}) {
        auto found = std::ranges::find_if(AudioTracks, [language](const LocalizedAudio& track) {
            // An entry without sound is passed over, so that it doesn't hide a usable English
            // track.
            return track.Language == language && track.AudioItem;
        });
        if (found != AudioTracks.end()) return found->AudioItem;
    }
    // This entry isn't checked for sound, so the result can be null even when there are tracks.
    return AudioTracks.front().AudioItem;
}

}  // namespace Quarro
