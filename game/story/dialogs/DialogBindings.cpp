/*
 * Maps events on the world map to dialog ids in two ways. Portal dialogs are computed from the
 * stage's position in `StagesDatabase`, so the order of the stages there decides which dialog
 * belongs to which stage. Level dialogs are looked up in a table. Both ways end in the same
 * optional check against `DialogsDatabase`.
 */
#include "game/story/dialogs/DialogBindings.h"

#include "game/content/items/StagesDatabase.h"
#include "game/story/dialogs/DialogsDatabase.h"

#include <algorithm>

namespace Quarro {

// Without `checkDatabase` the id passes through as it is, so a computed id may then name a dialog
// that doesn't exist.
static DialogIdEnum UndefinedIfMissing(DialogIdEnum id, bool checkDatabase) {
    return checkDatabase && !DialogsDatabase::Contains(id) ? DialogIdEnum::Undefined : id;
}

// Returns a stage's counterpart to `firstStageDialog`, a dialog of the first stage. `DialogIdEnum` explains
// how the ids are numbered. `partIndex` counts the artifact's parts from 0. It is 0 for dialogs that aren't
// about a part.
static DialogIdEnum DialogForStage(const std::string& stageId, DialogIdEnum firstStageDialog, int partIndex,
                                   bool checkDatabase) {
    constexpr int IdsPerStage = 100;
    int stageIndex = StagesDatabase::Instance()->IndexOf(stageId);
    // Without this check, an index of -1 would give an id 100 below that of the first stage.
    if (stageIndex < 0) return DialogIdEnum::Undefined;
    // For the stage at index 2 and part 1, this adds 201 to the first stage's id. `partIndex` must
    // stay below 100, or the id runs into the next stage's range.
    int id = static_cast<int>(firstStageDialog) + IdsPerStage * stageIndex + partIndex;
    return UndefinedIfMissing(DialogIdEnum(id), checkDatabase);
}

DialogIdEnum PortalDialogBindings::GetPortalRevealedDialog(const std::string& stageId,
                                                           bool checkDatabase) const {
    return DialogForStage(stageId, DialogIdEnum::PortalRevealed1, 0, checkDatabase);
}

DialogIdEnum PortalDialogBindings::GetPortalCompleteDialog(const std::string& stageId,
                                                           bool checkDatabase) const {
    return DialogForStage(stageId, DialogIdEnum::PortalComplete1, 0, checkDatabase);
}

DialogIdEnum PortalDialogBindings::GetBeforeArtifactInstallationDialog(const std::string& stageId,
                                                                       int partIndex,
                                                                       bool checkDatabase) const {
    return DialogForStage(stageId, DialogIdEnum::BeforeArtifactInstallation11, partIndex, checkDatabase);
}

DialogIdEnum PortalDialogBindings::GetAfterArtifactInstallationDialog(const std::string& stageId,
                                                                      int partIndex,
                                                                      bool checkDatabase) const {
    return DialogForStage(stageId, DialogIdEnum::AfterArtifactInstallation11, partIndex, checkDatabase);
}

DialogIdEnum LevelDialogBindings::GetLevelCompleteDialog(const std::string& levelId,
                                                         bool checkDatabase) const {
    // Compares whole level ids from the top of the table, so if a level is listed twice, its first
    // row wins.
    auto found = std::ranges::find(_table->Table, levelId, &LevelDialogPair::LevelId);
    return found == _table->Table.end() ? DialogIdEnum::Undefined
                                        : UndefinedIfMissing(found->Dialog, checkDatabase);
}

}  // namespace Quarro
