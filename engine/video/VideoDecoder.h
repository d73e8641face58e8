#pragma once

#include "engine/video/VideoClip.h"
#include "engine/video/VideoPicture.h"

#include <memory>

struct vpx_codec_ctx;

namespace Engine {

// Decodes the pictures of a clip, one after the other. For one thread at a time.
class VideoDecoder {
public:
    explicit VideoDecoder(std::shared_ptr<const VideoClip> clip);
    ~VideoDecoder();
    VideoDecoder(const VideoDecoder&) = delete;
    VideoDecoder& operator=(const VideoDecoder&) = delete;

    // Decodes the next picture that can still be seen at `now`, and sets `startSeconds` to the time at which
    // it begins. Both times are in seconds from the start of the clip. Returns false after the last picture,
    // and from the point where the clip is damaged.
    bool Next(double now, VideoPicture& picture, double& startSeconds);

private:
    std::shared_ptr<const VideoClip> _clip;
    std::unique_ptr<vpx_codec_ctx> _codec;
    std::size_t _nextIndex = 0;
};

}  // namespace Engine
