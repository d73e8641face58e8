/*
 * Records by id which cutscene is active and which were seen to the end, and looks the ids up in
 * the `CutsceneDatabase`.
 */
#include "game/story/cutscenes/CutsceneModel.h"

#include "engine/data/Describe.h"
#include "engine/data/PropertyKind.h"

namespace Quarro {

void CutsceneModel::Describe(Description<CutsceneModel>& fields) {
    fields.Add("ActiveCutscene", &CutsceneModel::ActiveCutscene)
        .Add("FinishedCutscenes", &CutsceneModel::FinishedCutscenes);
}

void CutsceneModel::SetFinished(const CutsceneItem& cutscene) {
    // Seeing a repeatable cutscene again adds no second entry.
    if (!CheckFinished(cutscene)) FinishedCutscenes.Add(cutscene.ResourceId);
    // If another cutscene has become active in the meantime, it stays active.
    if (ActiveCutscene.Value() == cutscene.ResourceId) ActiveCutscene.Set("");
}

CutsceneModel::CutscenePointer CutsceneModel::GetActive() const {
    return CutsceneDatabase::Instance()->GetItem(ActiveCutscene.Value());
}

CutsceneModel::CutscenePointer CutsceneModel::GetInterrupted() const {
    CutscenePointer active = GetActive();
    return active && active->CanResume() && !CheckFinished(*active) ? active : nullptr;
}

}  // namespace Quarro
