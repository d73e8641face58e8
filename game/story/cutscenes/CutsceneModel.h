#pragma once

#include "engine/data/Description.h"
#include "engine/flow/ObservableList.h"
#include "engine/flow/Promise.h"
#include "engine/flow/Property.h"
#include "game/story/cutscenes/CutsceneItem.h"

namespace Quarro {

// The cutscenes the player has seen, and the one he was watching. A saved record.
class CutsceneModel {
public:
    using CutscenePointer = std::shared_ptr<const CutsceneItem>;
    static void Describe(Description<CutsceneModel>& fields);

    void SetActive(const CutsceneItem& cutscene) { ActiveCutscene.Set(cutscene.ResourceId); }
    void SetFinished(const CutsceneItem& cutscene);
    bool CheckFinished(const CutsceneItem& cutscene) const {
        return FinishedCutscenes.Contains(cutscene.ResourceId);
    }
    // Returns the cutscene that is playing or was interrupted, or null.
    CutscenePointer GetActive() const;
    // Returns the `Story` cutscene that was started but not seen to its end, or null.
    CutscenePointer GetInterrupted() const;

    // The id of the cutscene that is playing or was interrupted. Empty if there is none.
    Property<std::string> ActiveCutscene;
    // Ids, in the order in which the cutscenes were first seen to their end.
    ObservableList<std::string> FinishedCutscenes;
};

// Set once the saved data is loaded. The model lives as long as the app.
using CutsceneModelPromise = Promise<CutsceneModel*>;

}  // namespace Quarro
