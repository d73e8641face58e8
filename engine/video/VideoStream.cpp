#include "engine/video/VideoStream.h"

#include "engine/flow/Workers.h"
#include "engine/video/VideoDecoder.h"

#include <deque>
#include <vector>

namespace Engine {

// Shared with the job that decodes pictures on a worker thread. While the job runs, nothing else may use
// `Source`, `BeingDecoded` and `FilledCount`.
struct VideoStream::Pipeline {
    static constexpr int PicturesAhead = 2;
    struct Picture {
        VideoPicture Content;
        double Seconds = 0;
    };

    explicit Pipeline(std::shared_ptr<const VideoClip> clip)
        : Source(std::move(clip)), Spare(PicturesAhead + 1) {}

    VideoDecoder Source;
    // Pictures for the job to fill.
    std::vector<Picture> BeingDecoded;
    // How many of the pictures in `BeingDecoded` have been filled.
    std::size_t FilledCount = 0;

    std::vector<Picture> Spare;
    std::deque<Picture> Ready;
    bool IsFetching = false;
    bool HasEnded = false;
};

VideoStream::VideoStream(std::shared_ptr<const VideoClip> clip)
    : _pipeline(std::make_shared<Pipeline>(std::move(clip))) {
    Fetch(0);
}

VideoStream::~VideoStream() = default;

void VideoStream::Fetch(double now) {
    if (_pipeline->IsFetching || _pipeline->HasEnded || _pipeline->Spare.empty()) return;
    _pipeline->IsFetching = true;
    std::swap(_pipeline->BeingDecoded, _pipeline->Spare);
    Workers::Current().Start(
        [pipeline = _pipeline, now] {
            pipeline->FilledCount = 0;
            for (Pipeline::Picture& picture : pipeline->BeingDecoded) {
                if (!pipeline->Source.Next(now, picture.Content, picture.Seconds)) break;
                ++pipeline->FilledCount;
            }
        },
        [pipeline = _pipeline] {
            pipeline->IsFetching = false;
            pipeline->HasEnded = pipeline->FilledCount < pipeline->BeingDecoded.size();
            for (std::size_t i = 0; i < pipeline->BeingDecoded.size(); ++i) {
                if (i < pipeline->FilledCount)
                    pipeline->Ready.push_back(std::move(pipeline->BeingDecoded[i]));
                else
                    pipeline->Spare.push_back(std::move(pipeline->BeingDecoded[i]));
            }
            pipeline->BeingDecoded.clear();
        });
}

const VideoPicture* VideoStream::NewPictureAt(double now) {
    Fetch(now);
    std::deque<Pipeline::Picture>& ready = _pipeline->Ready;
    const VideoPicture* seen = nullptr;
    while (!ready.empty() && ready.front().Seconds <= now) {
        _shownSeconds = ready.front().Seconds;
        // The caller can still use a spare picture: the decoder doesn't overwrite it before the next `Fetch`.
        _pipeline->Spare.push_back(std::move(ready.front()));
        ready.pop_front();
        seen = &_pipeline->Spare.back().Content;
    }
    return seen;
}

bool VideoStream::HasEnded() const { return _pipeline->HasEnded && _pipeline->Ready.empty(); }

}  // namespace Engine
