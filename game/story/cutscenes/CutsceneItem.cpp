#include "game/story/cutscenes/CutsceneItem.h"

#include "engine/data/AssetType.h"
#include "game/story/requests/CutsceneRequests.h"

namespace Quarro {

REGISTER_ASSET(CutsceneItem, "story/cutscenes");
REGISTER_ASSET(CutsceneDatabase, "Databases/CutsceneDatabase");

void CutsceneBinding::Describe(Description<CutsceneBinding>& fields) {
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
static bool IsAbout(const ICutsceneRequest* request, const std::string& id) {
    auto* typed = dynamic_cast<const Request*>(request);
    return typed && !typed->Id.empty() && typed->Id == id;
}

bool CutsceneBinding::Check(const ICutsceneRequest* request) const {
    switch (BindingType) {
        case CutsceneBindingTypeEnum::None:
            return false;
        case CutsceneBindingTypeEnum::ShowroomScene:
            return IsAbout<ShowroomCutsceneRequest>(request, StageId);
        case CutsceneBindingTypeEnum::LevelComplete:
            return IsAbout<LevelCompleteCutsceneRequest>(request, LevelId);
        case CutsceneBindingTypeEnum::StageComplete:
            return IsAbout<StageCompleteCutsceneRequest>(request, StageId);
        case CutsceneBindingTypeEnum::VideoComplete:
            return IsAbout<VideoCompleteCutsceneRequest>(request, VideoId);
        case CutsceneBindingTypeEnum::TutorialComplete:
            return dynamic_cast<const TutorialCompleteCutsceneRequest*>(request) != nullptr;
        case CutsceneBindingTypeEnum::ArtifactInstalled: {
            auto* installed = dynamic_cast<const ArtifactInstalledCutsceneRequest*>(request);
            return installed && installed->StageId == StageId && installed->Index == Index;
        }
    }
    return false;
}

}  // namespace Quarro
