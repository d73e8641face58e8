#pragma once

#include "engine/data/Description.h"
#include "game/app/values/DialogIdEnum.h"

#include <string>
#include <vector>

namespace Quarro {

struct LevelDialogPair {
    static void Describe(Description<LevelDialogPair>& fields);

    std::string LevelId;
    DialogIdEnum Dialog = DialogIdEnum::Undefined;

private:
    // The level's name, for the writers of the story.
    std::string _description;
};

// An asset that lists the dialogs shown on the map after a level has been won. If a level has several rows,
// the first is used.
struct DialogsPerLevelsTable {
    static void Describe(Description<DialogsPerLevelsTable>& fields);

    std::vector<LevelDialogPair> Table;
};

}  // namespace Quarro
