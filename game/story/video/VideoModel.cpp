// g++ 12 takes a video that is not there for one with an uninitialised name.
#pragma GCC diagnostic ignored "-Wmaybe-uninitialized"

#include "game/story/video/VideoModel.h"

#include "engine/data/Describe.h"
#include "engine/data/PropertyKind.h"

namespace Quarro {

void VideoData::Describe(Description<VideoData>& fields) {
    fields.Add("VideoId", &VideoData::VideoId).Add("Redirection", &VideoData::Redirection);
}

void VideoModel::Describe(Description<VideoModel>& fields) {
    fields.Add("ActiveVideo", &VideoModel::ActiveVideo).Add("FinishedVideos", &VideoModel::FinishedVideos);
}

}  // namespace Quarro
