#pragma once

#include "engine/video/VideoClip.h"
#include "engine/video/VideoPicture.h"

#include <memory>

namespace Engine {

// Has another thread unpack a clip a few pictures ahead of who looks at it.
class VideoStream {
public:
    explicit VideoStream(std::shared_ptr<const VideoClip> clip);
    ~VideoStream();
    VideoStream(const VideoStream&) = delete;
    VideoStream& operator=(const VideoStream&) = delete;

    // The picture for this moment, in seconds from the start, if it is another one than the last time; else
    // null. Time only goes on.
    const VideoPicture* Look(double now);
    // When the picture of the last look began.
    double ShownSeconds() const { return _shown; }
    // No other picture will come.
    bool HasEnded() const;

private:
    struct Line;

    void Fetch(double now);

    std::shared_ptr<Line> _line;
    double _shown = 0;
};

}  // namespace Engine
