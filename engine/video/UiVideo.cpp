/*
 * Plays a clip by asking its stream in each `OnFrame` for the picture due at the playback time.
 * `SetClip` starts again without a texture, `OnFrame` uploads each new picture, and `Draw` shows
 * the last one uploaded. Time 0 is asked for even before `Play`, which is how the first picture
 * arrives and `IsPrepared` becomes true.
 */
#include "engine/video/UiVideo.h"

#include "engine/audio/AudioEngine.h"
#include "engine/audio/AudioLatency.h"
#include "engine/flow/Clocks.h"
#include "engine/graphics/Texture.h"
#include "engine/scene/RegisterComponent.h"

#include <algorithm>

namespace Engine {

REGISTER_COMPONENT(UiVideo);

void UiVideo::SetClip(std::shared_ptr<const VideoClip> clip) {
    _stream.reset();
    _texture.reset();
    _isPlaying = false;
    _playbackSeconds = 0;
    _isPrepared.Set(false);
    _clip = std::move(clip);
    if (_clip) _stream.emplace(_clip);
}

// Goes on from where `Stop` left off, as only `SetClip` sets the time back to 0.
void UiVideo::Play() {
    _isPlaying = true;
    _delaySeconds = AudioLatencySeconds();
}

bool UiVideo::HasEndedEarly() const {
    if (!_stream || !_stream->HasEnded()) return false;
    return !_clip->IsComplete() || _playbackSeconds < _clip->PictureStartSeconds(_clip->PictureCount() - 1);
}

void UiVideo::OnFrame() {
    if (!_stream) return;
    const AudioEngine* audio = AudioEngine::Current();
    if (_isPlaying && !(audio && audio->IsPaused()))
        _playbackSeconds += Clocks::Current().Delta(TimeKind::Real);
    // For the first moments after the start the delay exceeds the time played, so the time is held
    // at 0.
    const VideoPicture* picture = _stream->NewPictureAt(std::max(_playbackSeconds - _delaySeconds, 0.0));
    if (!picture) return;
    // `SetClip` drops the texture, so each clip gets one of its own size, and a material for its
    // own colours.
    if (!_texture) {
        _texture = Texture::CreateSingleChannel(picture->Width, picture->Height);
        _material = picture->MakeMaterial();
    }
    _texture->Update(0, 0, picture->Width, picture->Height, picture->Bytes.data());
    _isPrepared.Set(true);
}

void UiVideo::Draw(const UiPass& pass) {
    if (!_texture) return;
    Rect area = Area().LocalBounds();
    const Vector2 size(static_cast<float>(_clip->Width()), static_cast<float>(_clip->Height()));
    // This part of the texture holds the brightness. The material finds the colours below it.
    const float uvRight = size.X / static_cast<float>(_texture->Width());
    const float uvBottom = size.Y / static_cast<float>(_texture->Height());
    const Vector2 safeSize = SafeSize == Vector2() ? size : SafeSize;
    // If video is 1280 by 720, and both safe size and area are 960 by 720, the scale is 1 and 160
    // units stick out on either side.
    area = Rect::Around(area.Center(), size * std::min(area.Width / safeSize.X, area.Height / safeSize.Y));
    DrawOptions options = MakeDrawOptions(pass);
    options.Texture = _texture.get();
    options.Material = _material.get();
    const std::array<Vertex, 4> corners{
        Vertex{area.Min(), {0, uvBottom}}, Vertex{{area.X, area.Max().Y}, {0, 0}},
        Vertex{area.Max(), {uvRight, 0}}, Vertex{{area.Max().X, area.Y}, {uvRight, uvBottom}}};
    pass.Queue.AddQuads(options, corners, Object().LocalToWorld(), FinalColor(pass));
}

}  // namespace Engine
