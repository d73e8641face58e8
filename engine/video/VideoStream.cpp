#include "engine/video/VideoStream.h"

#include "engine/flow/Workers.h"
#include "engine/video/VideoDecoder.h"

#include <deque>
#include <vector>

namespace Engine {

// Shared with the job that decodes. While the job runs on the other thread, only the job may use `Source`,
// `Fetched` and `Filled`.
struct VideoStream::Line {
    static constexpr int Ahead = 2;
    struct Picture {
        VideoPicture Content;
        double Seconds = 0;
    };

    explicit Line(std::shared_ptr<const VideoClip> clip) : Source(std::move(clip)), Spare(Ahead + 1) {}

    VideoDecoder Source;
    // Pictures for the other thread to fill.
    std::vector<Picture> Fetched;
    // How many of them it has filled.
    std::size_t Filled = 0;

    std::vector<Picture> Spare;
    std::deque<Picture> Ready;
    bool IsFetching = false;
    bool HasEnded = false;
};

VideoStream::VideoStream(std::shared_ptr<const VideoClip> clip)
    : _line(std::make_shared<Line>(std::move(clip))) {
    Fetch(0);
}

VideoStream::~VideoStream() = default;

void VideoStream::Fetch(double now) {
    if (_line->IsFetching || _line->HasEnded || _line->Spare.empty()) return;
    _line->IsFetching = true;
    std::swap(_line->Fetched, _line->Spare);
    Workers::Current().Start(
        [line = _line, now] {
            line->Filled = 0;
            for (Line::Picture& picture : line->Fetched) {
                if (!line->Source.Next(now, picture.Content, picture.Seconds)) break;
                ++line->Filled;
            }
        },
        [line = _line] {
            line->IsFetching = false;
            line->HasEnded = line->Filled < line->Fetched.size();
            for (std::size_t i = 0; i < line->Fetched.size(); ++i) {
                if (i < line->Filled)
                    line->Ready.push_back(std::move(line->Fetched[i]));
                else
                    line->Spare.push_back(std::move(line->Fetched[i]));
            }
            line->Fetched.clear();
        });
}

const VideoPicture* VideoStream::NewPictureAt(double now) {
    Fetch(now);
    std::deque<Line::Picture>& ready = _line->Ready;
    const VideoPicture* seen = nullptr;
    while (!ready.empty() && ready.front().Seconds <= now) {
        _shown = ready.front().Seconds;
        // It may be filled again, but not before the next `NewPictureAt`.
        _line->Spare.push_back(std::move(ready.front()));
        ready.pop_front();
        seen = &_line->Spare.back().Content;
    }
    return seen;
}

bool VideoStream::HasEnded() const { return _line->HasEnded && _line->Ready.empty(); }

}  // namespace Engine
