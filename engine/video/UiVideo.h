#pragma once

#include "engine/flow/Property.h"
#include "engine/ui/UiGraphic.h"
#include "engine/video/VideoStream.h"

#include <optional>

namespace Engine {

// Shows a video without its sound, scaled so that the middle part, `SafeSize`, just fits into the rectangle.
// It plays in real time, and pauses while the app is in the background, as sounds do.
class UiVideo : public ComponentOf<UiVideo, UiGraphic> {
public:
    // The size of the middle part that is always visible, in pixels of the video; (0, 0) means the whole
    // picture. The rest fills screens of a different shape.
    Vector2 SafeSize;

    // Prepares a clip to play from the start; null shows nothing.
    void SetClip(std::shared_ptr<const VideoClip> clip);
    // Whether the first picture has been decoded, so that playing can begin.
    ReadOnlyProperty<bool> IsPrepared() const { return _isPrepared; }
    void Play();
    // Stops playing. The current picture stays visible.
    void Stop() { _isPlaying = false; }
    // Seconds played so far. Keeps counting after the last picture.
    double PlaybackSeconds() const { return _playbackSeconds; }
    // When the current picture began, in seconds from the start.
    double PictureStartSeconds() const { return _stream ? _stream->PictureStartSeconds() : 0; }
    // Whether the video ended too early because it is damaged.
    bool HasEndedEarly() const;

    void OnFrame() override;
    void Draw(const UiPass& pass) override;

private:
    std::shared_ptr<const VideoClip> _clip;
    std::optional<VideoStream> _stream;
    std::shared_ptr<Texture> _texture;
    std::shared_ptr<Engine::Material> _material;
    Property<bool> _isPrepared;
    bool _isPlaying = false;
    double _playbackSeconds = 0;
    // Seconds by which the picture is delayed, to stay in sync with the sound.
    double _delaySeconds = 0;
};

}  // namespace Engine
