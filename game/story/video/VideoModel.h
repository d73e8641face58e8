#pragma once

#include "engine/data/Description.h"
#include "engine/flow/ObservableList.h"
#include "engine/flow/Promise.h"
#include "engine/flow/Property.h"
#include "game/story/requests/IVideoManager.h"

#include <memory>
#include <optional>

namespace Quarro {

struct VideoItem;

// The video that is being shown, and where the game goes after it.
struct VideoData {
    static void Describe(Description<VideoData>& fields);
    bool operator==(const VideoData&) const = default;

    std::string VideoId;
    VideoRedirectionEnum Redirection = VideoRedirectionEnum::LoadInitialScene;
};

// Which videos the player has seen, and which one he was seeing; a record.
class VideoModel {
public:
    static void Describe(Description<VideoModel>& fields);

    // What there is to show on this occasion: one that he has not seen, or that repeats. May be none.
    std::shared_ptr<const VideoItem> FindDue(const IVideoRequest& request) const;

    Property<std::optional<VideoData>> ActiveVideo;
    // In the order in which they ended. One that repeats is there each time.
    ObservableList<std::string> FinishedVideos;
};

// There once saved data are readable, and from then on for the whole run.
using VideoModelPromise = Promise<VideoModel*>;

}  // namespace Quarro
