/*
 * Feeds a clip's compressed pictures to the VP9 codec in file order and copies out those still
 * worth showing. Late pictures are decoded as well, since later ones may be built from them; only
 * the copying is saved. `_nextIndex` is the sole record of progress, and moving it to the picture
 * count marks the end, also after a failure.
 */
#include "engine/video/VideoDecoder.h"

#include <vpx/vp8dx.h>
#include <vpx/vpx_decoder.h>

namespace Engine {

VideoDecoder::VideoDecoder(std::shared_ptr<const VideoClip> clip)
    : _clip(std::move(clip)), _codec(std::make_unique<vpx_codec_ctx>()) {
    vpx_codec_dec_cfg_t settings{.threads = 1};
    // Without a codec there is nothing to decode, so `Next` returns false from the first call.
    if (vpx_codec_dec_init(_codec.get(), vpx_codec_vp9_dx(), &settings, 0) != VPX_CODEC_OK)
        _nextIndex = _clip->PictureCount();
}

VideoDecoder::~VideoDecoder() { vpx_codec_destroy(_codec.get()); }

bool VideoDecoder::Next(double now, VideoPicture& picture, double& startSeconds) {
    // With pictures at 0, 0.04 and 0.08 and a `now` of 0.05, the first is passed over and the
    // second returned. The last picture is returned however late it is.
    while (_nextIndex < _clip->PictureCount()) {
        std::size_t index = _nextIndex++;
        std::span<const std::uint8_t> compressed = _clip->CompressedPicture(index);
        if (vpx_codec_decode(_codec.get(), compressed.data(), static_cast<unsigned>(compressed.size()),
                             nullptr, 0) != VPX_CODEC_OK)
            break;
        vpx_codec_iter_t iterator = nullptr;
        const vpx_image_t* image = vpx_codec_get_frame(_codec.get(), &iterator);
        // Some pictures only help to decode others.
        if (!image) continue;
        if (static_cast<int>(image->d_w) != _clip->Width() || static_cast<int>(image->d_h) != _clip->Height())
            break;
        // Nobody would see this picture: the next one has already begun.
        if (_nextIndex < _clip->PictureCount() && _clip->PictureStartSeconds(_nextIndex) <= now) continue;
        if (!picture.TryCopyFrom(*image)) break;
        startSeconds = _clip->PictureStartSeconds(index);
        return true;
    }
    _nextIndex = _clip->PictureCount();
    return false;
}

}  // namespace Engine
