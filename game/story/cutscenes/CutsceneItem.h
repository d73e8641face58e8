#pragma once

#include "engine/animation/Timeline.h"
#include "engine/scene/Template.h"
#include "game/app/databases/IdentifiableDatabaseSingleton.h"

namespace Quarro {

class ICutsceneRequest;

NAMED_ENUM(CutsceneTypeEnum,
           // Can play again and again.
           Background = 0,
           // Doesn't play again once the player has seen it to the end. If interrupted, it starts over when
           // the game is next started.
           Story = 1)

NAMED_ENUM(CutsceneBindingTypeEnum, None = 0, ShowroomScene = 1, LevelComplete = 2, StageComplete = 3,
           TutorialComplete = 4, VideoComplete = 5, ArtifactInstalled = 6)

// The moment in the game at which a cutscene plays.
struct CutsceneBinding {
    static void Describe(Description<CutsceneBinding>& fields);

    // Returns whether the request is for this moment.
    bool Check(const ICutsceneRequest* request) const;

    CutsceneBindingTypeEnum BindingType = CutsceneBindingTypeEnum::None;
    std::string LevelId;
    std::string StageId;
    std::string VideoId;
    // For `ArtifactInstalled`: which part of the stage's artifact, counted from 1.
    int Index = 0;
};

// A cutscene: its scene objects, and the timeline that animates them.
struct CutsceneItem : IdentifiableScriptable {
    static void Describe(Description<CutsceneItem>& fields);

    bool CanRepeat() const { return Type == CutsceneTypeEnum::Background; }
    // Whether the cutscene starts over if it was interrupted.
    bool CanResume() const { return Type == CutsceneTypeEnum::Story; }
    bool Check(const ICutsceneRequest* request) const { return Binding.Check(request); }

    CutsceneTypeEnum Type = CutsceneTypeEnum::Background;
    // The cutscene's relative chance of being chosen if several could play at the same moment.
    float Weight = 1;
    // The cutscene's scene objects. One of them has a `CutscenePlayer`, whose `CompleteCutscene` the timeline
    // calls to end the cutscene.
    AssetRef<Template> WorldRef;
    AssetRef<Timeline> TimelineRef;
    CutsceneBinding Binding;
};

class CutsceneDatabase
    : public Core::Databases::IdentifiableDatabaseSingleton<CutsceneDatabase, CutsceneItem> {};

}  // namespace Quarro
