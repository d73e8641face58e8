#pragma once

#include "engine/video/VideoClip.h"
#include "engine/video/VideoPicture.h"

#include <memory>

namespace Engine {

// Decodes a clip on another thread, a few pictures ahead of what is shown.
class VideoStream {
public:
    explicit VideoStream(std::shared_ptr<const VideoClip> clip);
    ~VideoStream();
    VideoStream(const VideoStream&) = delete;
    VideoStream& operator=(const VideoStream&) = delete;

    // Returns the picture to show at `now`, or null if there is no new one since the last call. `now` is in
    // seconds from the start, and must not go backwards. Use the picture at once: it is valid only until the
    // next call or the next frame.
    const VideoPicture* NewPictureAt(double now);
    // When the picture last returned by `NewPictureAt` began, in seconds from the start.
    double PictureStartSeconds() const { return _pictureStartSeconds; }
    // Whether no more pictures will come.
    bool HasEnded() const;

private:
    struct Pipeline;

    void StartDecoding(double now);

    std::shared_ptr<Pipeline> _pipeline;
    double _pictureStartSeconds = 0;
};

}  // namespace Engine
