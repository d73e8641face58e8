/*
 * Describes cutscenes as data and decides which occasion each belongs to. A binding names a kind
 * of occasion and the id that it needs; Check compares both with a request. The request's class
 * tells the kind, so a new kind needs an enumerator, a request class and a case in Check.
 */
#include "game/story/cutscenes/CutsceneItem.h"

#include "engine/data/AssetType.h"
#include "game/story/requests/CutsceneRequests.h"

namespace Quarro {

REGISTER_ASSET(CutsceneItem, "story/cutscenes");
REGISTER_ASSET(CutsceneDatabase, "Databases/CutsceneDatabase");

void CutsceneBinding::Describe(Description<CutsceneBinding>& fields) {
    // Check reads just the fields that suit BindingType and ignores the others: LevelComplete uses
    // LevelId, while ArtifactInstalled uses StageId and Index.
    fields.Add("BindingType", &CutsceneBinding::BindingType)
        .Add("LevelId", &CutsceneBinding::LevelId)
        .Add("StageId", &CutsceneBinding::StageId)
        .Add("VideoId", &CutsceneBinding::VideoId)
        .Add("Index", &CutsceneBinding::Index);
}

void CutsceneItem::Describe(Description<CutsceneItem>& fields) {
    fields.Include<IdentifiableScriptable>()
        .Add("Type", &CutsceneItem::Type)
        .Add("Weight", &CutsceneItem::Weight)
        .Require("WorldRef", &CutsceneItem::WorldRef)
        .Require("TimelineRef", &CutsceneItem::TimelineRef)
        .Add("Binding", &CutsceneItem::Binding);
}

// Whether `request` is a `Request` with this id. An empty id matches nothing.
template <class Request>
static bool HasTypeAndId(const ICutsceneRequest* request, const std::string& id) {
    // The cast gives null for another class of request and for a null request, so neither matches.
    auto* typedRequest = dynamic_cast<const Request*>(request);
    return typedRequest && !typedRequest->Id.empty() && typedRequest->Id == id;
}

bool CutsceneBinding::Check(const ICutsceneRequest* request) const {
    switch (BindingType) {
        case CutsceneBindingTypeEnum::None:
            return false;
        case CutsceneBindingTypeEnum::ShowroomScene:
            // StageComplete compares StageId as well; the class of the request keeps the two kinds
            // apart.
            return HasTypeAndId<ShowroomCutsceneRequest>(request, StageId);
        case CutsceneBindingTypeEnum::LevelComplete:
            return HasTypeAndId<LevelCompleteCutsceneRequest>(request, LevelId);
        case CutsceneBindingTypeEnum::StageComplete:
            return HasTypeAndId<StageCompleteCutsceneRequest>(request, StageId);
        case CutsceneBindingTypeEnum::VideoComplete:
            return HasTypeAndId<VideoCompleteCutsceneRequest>(request, VideoId);
        case CutsceneBindingTypeEnum::TutorialComplete:
            // The tutorial has no id, so the class of the request is enough.
            return dynamic_cast<const TutorialCompleteCutsceneRequest*>(request) != nullptr;
        case CutsceneBindingTypeEnum::ArtifactInstalled: {
            auto* artifactRequest = dynamic_cast<const ArtifactInstalledCutsceneRequest*>(request);
            // Both must agree: a binding with index 2 ignores the same stage's part 1.
            return artifactRequest && artifactRequest->StageId == StageId && artifactRequest->Index == Index;
        }
    }
    // Reached if BindingType holds a number that has no case above.
    return false;
}

}  // namespace Quarro
