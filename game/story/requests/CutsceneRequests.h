#pragma once

#include "game/Namespaces.h"

#include <string>

namespace Quarro {

// Base of the requests for a cutscene. Each stands for a moment in the game at which one may play.
class ICutsceneRequest {
public:
    virtual ~ICutsceneRequest() = default;
};

// Sent when the game starts, and again after some cutscenes and videos. Replays the `Story` cutscene that was
// interrupted, if there is one.
class AppStartCutsceneRequest : public ICutsceneRequest {};

// The player has won the last level of the tutorial.
class TutorialCompleteCutsceneRequest : public ICutsceneRequest {};

// The player leaves a level that he has won.
struct LevelCompleteCutsceneRequest : ICutsceneRequest {
    explicit LevelCompleteCutsceneRequest(std::string levelId) : Id(std::move(levelId)) {}
    const std::string Id;
};

// Sent before the map opens, for levels that the player has won. Plays the level's `Story` cutscene if he
// hasn't seen it yet.
struct MissedLevelCutsceneRequest : LevelCompleteCutsceneRequest {
    using LevelCompleteCutsceneRequest::LevelCompleteCutsceneRequest;
};

// The player has completed a stage. The game never sends this request: a stage ends with a dialog or a video
// instead (see `StageCompleteVideoRequest`).
struct StageCompleteCutsceneRequest : ICutsceneRequest {
    explicit StageCompleteCutsceneRequest(std::string stageId) : Id(std::move(stageId)) {}
    const std::string Id;
};

struct VideoCompleteCutsceneRequest : ICutsceneRequest {
    explicit VideoCompleteCutsceneRequest(std::string videoId) : Id(std::move(videoId)) {}
    const std::string Id;
};

// The home screen opens while the player is on this stage.
struct ShowroomCutsceneRequest : ICutsceneRequest {
    explicit ShowroomCutsceneRequest(std::string stageId) : Id(std::move(stageId)) {}
    const std::string Id;
};

// A part of a stage's artifact has gone into the portal.
struct ArtifactInstalledCutsceneRequest : ICutsceneRequest {
    ArtifactInstalledCutsceneRequest(std::string stageId, int index)
        : StageId(std::move(stageId)), Index(index) {}
    const std::string StageId;
    // Counted from 1.
    const int Index;
};

}  // namespace Quarro
