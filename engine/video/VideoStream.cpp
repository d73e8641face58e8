#include "engine/video/VideoStream.h"

#include "engine/flow/Workers.h"
#include "engine/video/VideoDecoder.h"

#include <deque>
#include <vector>

namespace Engine {

// Shared with the job that decodes pictures on a worker thread. While the job runs, nothing else may use
// `Source`, `BeingDecoded` or `FilledCount`.
struct VideoStream::Pipeline {
    static constexpr int PicturesAhead = 2;
    struct TimedPicture {
        VideoPicture Content;
        double StartSeconds = 0;
    };

    explicit Pipeline(std::shared_ptr<const VideoClip> clip)
        : Source(std::move(clip)), Spare(PicturesAhead + 1) {}

    VideoDecoder Source;
    // Pictures for the job to fill.
    std::vector<TimedPicture> BeingDecoded;
    // How many of the pictures in `BeingDecoded` have been filled.
    std::size_t FilledCount = 0;

    std::vector<TimedPicture> Spare;
    std::deque<TimedPicture> Ready;
    bool IsDecoding = false;
    bool IsAllDecoded = false;
};

VideoStream::VideoStream(std::shared_ptr<const VideoClip> clip)
    : _pipeline(std::make_shared<Pipeline>(std::move(clip))) {
    StartDecoding(0);
}

VideoStream::~VideoStream() = default;

void VideoStream::StartDecoding(double now) {
    if (_pipeline->IsDecoding || _pipeline->IsAllDecoded || _pipeline->Spare.empty()) return;
    _pipeline->IsDecoding = true;
    std::swap(_pipeline->BeingDecoded, _pipeline->Spare);
    Workers::Current().Start(
        [pipeline = _pipeline, now] {
            pipeline->FilledCount = 0;
            for (Pipeline::TimedPicture& picture : pipeline->BeingDecoded) {
                if (!pipeline->Source.Next(now, picture.Content, picture.StartSeconds)) break;
                ++pipeline->FilledCount;
            }
        },
        [pipeline = _pipeline] {
            pipeline->IsDecoding = false;
            pipeline->IsAllDecoded = pipeline->FilledCount < pipeline->BeingDecoded.size();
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
    StartDecoding(now);
    std::deque<Pipeline::TimedPicture>& ready = _pipeline->Ready;
    const VideoPicture* newest = nullptr;
    while (!ready.empty() && ready.front().StartSeconds <= now) {
        _pictureStartSeconds = ready.front().StartSeconds;
        // The returned picture is already in `Spare`. The next call may start a job that overwrites it, and
        // the next frame may move it: finished jobs return their spare pictures then.
        _pipeline->Spare.push_back(std::move(ready.front()));
        ready.pop_front();
        newest = &_pipeline->Spare.back().Content;
    }
    return newest;
}

bool VideoStream::HasEnded() const { return _pipeline->IsAllDecoded && _pipeline->Ready.empty(); }

}  // namespace Engine
