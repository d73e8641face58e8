#pragma once

#include "game/story/IVideoManager.h"

namespace Quarro {

// Stands in for the player of videos: there are none yet.
class VideoManager : public IVideoManager {
public:
    bool TryPlay(const IVideoRequest&, VideoRedirectionEnum) override { return false; }
};

}  // namespace Quarro
