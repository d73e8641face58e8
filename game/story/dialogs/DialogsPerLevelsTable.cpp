/*
 * Registers the asset under its path and names the fields that its rows are read from: `LevelId`
 * and `Dialog` must be given, while the description may be left out.
 */
#include "game/story/dialogs/DialogsPerLevelsTable.h"

#include "engine/data/AssetType.h"

namespace Quarro {

REGISTER_ASSET(DialogsPerLevelsTable, "story/DialogsPerLevelsTable");

void LevelDialogPair::Describe(Description<LevelDialogPair>& fields) {
    fields.Add("Description", &LevelDialogPair::_description)
        .Require("LevelId", &LevelDialogPair::LevelId)
        .Require("Dialog", &LevelDialogPair::Dialog);
}

void DialogsPerLevelsTable::Describe(Description<DialogsPerLevelsTable>& fields) {
    fields.Add("Table", &DialogsPerLevelsTable::Table);
}

}  // namespace Quarro
