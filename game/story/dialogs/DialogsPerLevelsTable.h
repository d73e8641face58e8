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
    // The level's name, for those who write the story.
    std::string _description;
};

// What is said on the map when a level has been won. An asset. The first row of a level counts.
struct DialogsPerLevelsTable {
    static void Describe(Description<DialogsPerLevelsTable>& fields);

    std::vector<LevelDialogPair> Table;
};

}  // namespace Quarro
