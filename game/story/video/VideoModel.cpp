// g++ 12 wrongly warns that an empty `ActiveVideo` has an uninitialised id.
#pragma GCC diagnostic ignored "-Wmaybe-uninitialized"

#include "game/story/video/VideoModel.h"

#include "engine/data/Describe.h"
#include "engine/data/PropertyKind.h"
#include "game/story/video/VideoItem.h"

namespace Quarro {

void VideoData::Describe(Description<VideoData>& fields) {
    fields.Add("VideoId", &VideoData::VideoId).Add("Redirection", &VideoData::Redirection);
}

void VideoModel::Describe(Description<VideoModel>& fields) {
    fields.Add("ActiveVideo", &VideoModel::ActiveVideo).Add("FinishedVideos", &VideoModel::FinishedVideos);
}

// When several videos match one moment, each request gets one. Once a `SingleShow` video is in
// `FinishedVideos`, the next request passes over it and finds the one after it.
std::shared_ptr<const VideoItem> VideoModel::FindDue(const IVideoRequest& request) const {
    return VideoDatabase::Instance()->First([&](const VideoItem& item) {
        // The policy is tested as well as the list, because finished `Repeatable` videos are in
        // `FinishedVideos` too.
        bool isUsedUp = item.RepeatPolicy == VideoRepeatPolicyEnum::SingleShow &&
                        FinishedVideos.Contains(item.ResourceId);
        return !isUsedUp && item.Check(request);
    });
}

}  // namespace Quarro
