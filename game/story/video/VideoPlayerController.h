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
           // Played to the end.
           Completed = 3,
           // Interrupted, or couldn't be played.
           Stopped = 4)

// Plays a video with its sound and subtitles. Keeps the screen on until the video ends.
class VideoPlayerController : public ComponentOf<VideoPlayerController> {
public:
    static void Describe(Description<VideoPlayerController>& fields);
    void Construct(Device& device) { _device = &device; }

    void LoadAndPlay(std::shared_ptr<const VideoItem> video);
    // Does nothing once the video has ended.
    void Skip() { End(VideoStatusEnum::Stopped); }

    ReadOnlyProperty<VideoStatusEnum> Status() const { return _status; }

    void OnFrame() override;
    // Leaves the status unchanged: a video that is cut off by a scene change doesn't count as seen.
    void OnDestroyed() override;

private:
    static constexpr double MaxPreparationSeconds = 3;

    Task<> Load();
    // Gives the clip to the source and preloads it. Returns false and logs an error if the clip contains no
    // sound. A null clip is allowed: the source then stays silent.
    bool PrepareSound(AudioSource& source, std::shared_ptr<AudioClip> clip);
    void Begin();
    void End(VideoStatusEnum status);
    // Drops the video and no longer keeps the screen on. If the video was playing, reports to analytics how
    // much of it was seen.
    void Release(VideoStatusEnum status);
    // Returns the subtitle for this time in the video, or null.
    const SubtitleLine* SubtitleAt(double seconds) const;
    void ShowSubtitle(const SubtitleLine* line);

    Ref<UiVideo> _video;
    Ref<AudioSource> _sound;
    Ref<AudioSource> _music;
    Ref<Corvane::SDK::Localization::FontLocalization> _subtitleText;
    Ref<SceneObject> _subtitleContainer;

    Device* _device = nullptr;
    std::shared_ptr<const VideoItem> _item;
    Disposables _loadingTasks;
    std::shared_ptr<const AudioItem> _audio;
    double _durationSeconds = 0;
    double _preparationSeconds = 0;
    const SubtitleLine* _shownSubtitle = nullptr;
    Property<VideoStatusEnum> _status;
};

}  // namespace Quarro
