#pragma once

#include "engine/base/Vector2.h"
#include "engine/flow/Task.h"
#include "engine/video/VideoClip.h"
#include "game/app/databases/IdentifiableDatabaseSingleton.h"
#include "game/story/video/AudioItem.h"

namespace Corvane::SDK::Localization {
enum class TranslationLanguage : int;
}

namespace Quarro {

class IVideoRequest;

NAMED_ENUM(VideoReferenceTypeEnum,
           // `VideoRef` is the address of the video.
           AddressedAsset = 0,
           // `VideoPath` is the path of a file in the content folder.
           PackageFile = 1)

NAMED_ENUM(VideoRepeatPolicyEnum, SingleShow = 0, Repeatable = 1)

NAMED_ENUM(VideoBindingTypeEnum, None = 0, GameStart = 1, StageComplete = 2)

// The moment in the game at which a video plays.
struct VideoBinding {
    static void Describe(Description<VideoBinding>& fields);

    bool Check(const IVideoRequest& request) const;

    VideoBindingTypeEnum BindingType = VideoBindingTypeEnum::None;
    std::string StageId;
};

// The sound and the subtitles for one language.
struct LocalizedAudio {
    using TranslationLanguage = Corvane::SDK::Localization::TranslationLanguage;
    static void Describe(Description<LocalizedAudio>& fields);

    TranslationLanguage Language{};
    std::shared_ptr<const Quarro::AudioItem> AudioItem;
};

// A video that tells a piece of the story.
struct VideoItem : IdentifiableScriptable {
    static void Describe(Description<VideoItem>& fields);
    // Throws if a `GameStart` video is `Repeatable`: it would play over and over, and the game would never
    // start.
    void AfterRead(const Json& json);

    bool Check(const IVideoRequest& request) const { return Binding.Check(request); }
    // Loads the clip on another thread. Logs an error and returns null if that fails.
    Task<std::shared_ptr<const VideoClip>> LoadClip() const;
    // Returns the track in the player's language, or else the English one, or else the first. Null if there
    // are no tracks.
    std::shared_ptr<const AudioItem> GetLocalizedAudio() const;

    VideoReferenceTypeEnum VideoReferenceType = VideoReferenceTypeEnum::AddressedAsset;
    AssetRef<VideoClip> VideoRef;
    std::string VideoPath;
    // The size of the middle part that every screen shows, in pixels of the video. Screens with a different
    // aspect ratio also show some of the rest. 0 means the whole video.
    Vector2 SafeSize;
    VideoRepeatPolicyEnum RepeatPolicy = VideoRepeatPolicyEnum::SingleShow;
    VideoBinding Binding;
    std::vector<LocalizedAudio> AudioTracks;
};

class VideoDatabase : public Core::Databases::IdentifiableDatabaseSingleton<VideoDatabase, VideoItem> {};

}  // namespace Quarro
