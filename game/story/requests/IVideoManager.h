#pragma once

#include "engine/base/EnumNames.h"
#include "game/Namespaces.h"

namespace Quarro {

// An occasion for a video; each kind brings what a video's binding looks at.
class IVideoRequest {
public:
    virtual ~IVideoRequest() = default;
};

// The game has just been started.
class AppStartVideoRequest : public IVideoRequest {};

// Where to go when the video is over.
NAMED_ENUM(VideoRedirectionEnum, LoadInitialScene = 0, GoToMenu = 1, GoToMap = 2)

class IVideoManager {
public:
    virtual ~IVideoManager() = default;

    // True if there is a video for this occasion: its scene has been asked for then.
    virtual bool TryPlay(const IVideoRequest& request, VideoRedirectionEnum redirection) = 0;
};

}  // namespace Quarro
