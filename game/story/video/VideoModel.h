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

// The video that is playing, and where the game goes after it.
struct VideoData {
    static void Describe(Description<VideoData>& fields);
    bool operator==(const VideoData&) const = default;

    std::string VideoId;
    VideoRedirectionEnum Redirection = VideoRedirectionEnum::LoadInitialScene;
};

// The videos that the player has seen, and the one that he is watching. A saved record.
class VideoModel {
public:
    static void Describe(Description<VideoModel>& fields);

    // Returns the first video for `request` that the player hasn't seen, or that is `Repeatable`. Null if
    // there is none.
    std::shared_ptr<const VideoItem> FindDue(const IVideoRequest& request) const;

    Property<std::optional<VideoData>> ActiveVideo;
    // Ids, in the order in which the videos ended. Repeatable ones are added each time.
    ObservableList<std::string> FinishedVideos;
};

// Set once the saved data is loaded. The model lives as long as the app.
using VideoModelPromise = Promise<VideoModel*>;

}  // namespace Quarro
