#pragma once

#include "engine/flow/Property.h"
#include "engine/ui/UiGraphic.h"
#include "engine/video/VideoStream.h"

#include <optional>

namespace Engine {

// Shows a video without its sound, as large as its rectangle allows: all of `SafeSize` lies in it. It goes on
// in real time, and stands still while the app is put away, as sounds do.
class UiVideo : public ComponentOf<UiVideo, UiGraphic> {
public:
    // In pixels of the video, around its middle. What lies outside is for screens of another form. 0: nothing
    // does.
    Vector2 SafeSize;

    // Gets ready to play it from the start; none shows nothing.
    void SetClip(std::shared_ptr<const VideoClip> clip);
    // The first picture is there.
    ReadOnlyProperty<bool> IsPrepared() const { return _isPrepared; }
    void Play();
    // The last picture stays.
    void Stop() { _isPlaying = false; }
    // Since it began to play. It counts on after the last picture.
    double Seconds() const { return _seconds; }
    // When the picture that is shown began.
    double ShownSeconds() const { return _stream ? _stream->ShownSeconds() : 0; }
    // It is damaged, and nothing more of it can be shown.
    bool IsBroken() const;

    void OnFrame() override;
    void Draw(const UiPass& pass) override;

private:
    std::shared_ptr<const VideoClip> _clip;
    std::optional<VideoStream> _stream;
    std::shared_ptr<Texture> _texture;
    std::shared_ptr<Engine::Material> _colors;
    Property<bool> _isPrepared;
    bool _isPlaying = false;
    double _seconds = 0;
    // How far the picture is behind, so that it is seen together with what is heard.
    double _delay = 0;
};

}  // namespace Engine
