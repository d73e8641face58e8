#pragma once

#include "engine/data/Description.h"
#include "engine/flow/ObservableList.h"
#include "engine/flow/Promise.h"
#include "engine/flow/Property.h"
#include "game/story/cutscenes/CutsceneItem.h"

namespace Quarro {

// Which cutscenes the player has seen, and which one he was seeing; a record.
class CutsceneModel {
public:
    using CutscenePointer = std::shared_ptr<const CutsceneItem>;
    static void Describe(Description<CutsceneModel>& fields);

    void SetActive(const CutsceneItem& cutscene) { ActiveCutscene.Set(cutscene.ResourceId); }
    void SetFinished(const CutsceneItem& cutscene);
    bool CheckFinished(const CutsceneItem& cutscene) const {
        return FinishedCutscenes.Contains(cutscene.ResourceId);
    }
    // None if there is none.
    CutscenePointer GetActive() const;
    // A part of the story that was begun and has not been seen to its end.
    CutscenePointer GetInterrupted() const;

    // Empty while none plays.
    Property<std::string> ActiveCutscene;
    // In the order in which they were seen.
    ObservableList<std::string> FinishedCutscenes;
};

// There once saved data are readable, and from then on for the whole run.
using CutsceneModelPromise = Promise<CutsceneModel*>;

}  // namespace Quarro
