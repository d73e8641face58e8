#pragma once

#include "game/story/ICutsceneManager.h"

#include <string>

namespace Quarro {

// A part of a stage's artifact has gone into the portal.
class ArtifactInstalledCutsceneRequest : public ICutsceneRequest {
public:
    ArtifactInstalledCutsceneRequest(std::string stageId, int index)
        : StageId(std::move(stageId)), Index(index) {}

    std::string StageId;
    // From 1 on.
    int Index;
};

}  // namespace Quarro
