/*
 * Lets single levels replace the colours and background of their world. `Find` loads the table
 * asset, looks up the row with the level's id and hands out that row's `LevelAir`.
 */
#include "game/level/decor/LevelAir.h"

#include "engine/data/AssetType.h"

#include <algorithm>

namespace Quarro {

REGISTER_ASSET(LevelAir, "level/airs");
REGISTER_ASSET(AirsPerLevelsTable, "level/AirsPerLevelsTable");

void LevelAir::Describe(Description<LevelAir>& fields) {
    fields.Add("Colors", &LevelAir::Colors).Add("Scenery", &LevelAir::Scenery);
}

void AirsPerLevelsTable::Row::Describe(Description<Row>& fields) {
    fields.Add("Description", &Row::_description).Require("LevelId", &Row::LevelId).Require("Air", &Row::Air);
}

void AirsPerLevelsTable::Describe(Description<AirsPerLevelsTable>& fields) {
    fields.Add("Table", &AirsPerLevelsTable::Table);
}

// A table that can't be loaded and a level without a row both give null. The id must match
// exactly.
std::shared_ptr<const LevelAir> AirsPerLevelsTable::Find(std::string_view levelId) {
    auto table = Assets::Current().TryLoad<AirsPerLevelsTable>("level/AirsPerLevelsTable");
    if (!table) return nullptr;
    auto row = std::ranges::find(table->Table, levelId, &Row::LevelId);
    return row == table->Table.end() ? nullptr : row->Air;
}

}  // namespace Quarro
