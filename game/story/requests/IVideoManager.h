#pragma once

#include "engine/base/EnumNames.h"
#include "game/Namespaces.h"

namespace Quarro {

// Base of the requests for a video. Each stands for a moment in the game at which one may play.
class IVideoRequest {
public:
    virtual ~IVideoRequest() = default;
};

// Sent when the game starts, and again after some cutscenes and videos.
class AppStartVideoRequest : public IVideoRequest {};

// Where to go when the video is over.
NAMED_ENUM(VideoRedirectionEnum, LoadInitialScene = 0, GoToMenu = 1, GoToMap = 2)

class IVideoManager {
public:
    virtual ~IVideoManager() = default;

    // Changes to the video scene to play a video that is due for `request`. Returns false if there is none.
    // Always returns false until the saved data has been loaded, and while the player is in a catalog of his
    // own levels.
    virtual bool TryPlay(const IVideoRequest& request, VideoRedirectionEnum redirection) = 0;
};

}  // namespace Quarro
