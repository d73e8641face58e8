#pragma once

#include "engine/audio/AudioSource.h"
#include "engine/flow/Task.h"
#include "engine/video/UiVideo.h"
#include "game/services/localization/FontLocalization.h"
#include "game/story/video/VideoItem.h"

namespace Engine {
class Device;
}

namespace Quarro {

NAMED_ENUM(VideoStatusEnum, Preparing = 0, Playing = 1,
           // It came to its end.
           Completed = 3,
           // It was broken off, or could not be played.
           Stopped = 4)

// Plays a video with its sound and its subtitles. Meanwhile the screen does not go dark.
class VideoPlayerController : public ComponentOf<VideoPlayerController> {
public:
    static void Describe(Description<VideoPlayerController>& fields);
    void Construct(Device& device) { _device = &device; }

    void LoadAndPlay(std::shared_ptr<const VideoItem> video);
    // Nothing once it has ended.
    void Skip() { End(VideoStatusEnum::Stopped); }

    ReadOnlyProperty<VideoStatusEnum> Status() const { return _status; }

    void OnFrame() override;
    // Nobody has seen it to its end, so its status stays and it will be shown again.
    void OnDestroyed() override;

private:
    static constexpr double LongestPreparation = 3;

    Task<> Load();
    // False, with a line in the log, if it has no sound. None is silence.
    bool Take(AudioSource& source, std::shared_ptr<AudioClip> clip);
    void Begin();
    void End(VideoStatusEnum how);
    // Lets go of the device, and reports how far the player has come.
    void Release(VideoStatusEnum how);
    // Null for none.
    const SubtitleLine* LineAt(double seconds) const;
    void ShowSubtitle(const SubtitleLine* line);

    Ref<UiVideo> _video;
    Ref<AudioSource> _sound;
    Ref<AudioSource> _music;
    Ref<Corvane::SDK::Localization::FontLocalization> _subtitleText;
    Ref<SceneObject> _subtitleContainer;

    Device* _device = nullptr;
    std::shared_ptr<const VideoItem> _item;
    Disposables _loading;
    std::shared_ptr<const AudioItem> _audio;
    double _length = 0;
    double _preparedFor = 0;
    const SubtitleLine* _line = nullptr;
    Property<VideoStatusEnum> _status;
};

}  // namespace Quarro
