#pragma once

#include "game/story/requests/IVideoManager.h"

#include <string>

namespace Quarro {

// The player has completed a stage's portal.
class StageCompleteVideoRequest : public IVideoRequest {
public:
    explicit StageCompleteVideoRequest(std::string stageId) : StageId(std::move(stageId)) {}

    std::string StageId;
};

}  // namespace Quarro
