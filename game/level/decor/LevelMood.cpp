/*
 * Gives chosen levels colours and a background of their own. Mood assets hold the look, and one
 * table asset links level ids to them; `Find` goes from an id through the table to the mood.
 */
#include "game/level/decor/LevelMood.h"

#include "engine/data/AssetType.h"

#include <algorithm>

namespace Quarro {

REGISTER_ASSET(LevelMood, "level/moods");
REGISTER_ASSET(MoodsPerLevelsTable, "level/MoodsPerLevelsTable");

void LevelMood::Describe(Description<LevelMood>& fields) {
    fields.Add("Colors", &LevelMood::Colors).Add("Scenery", &LevelMood::Scenery);
}

void MoodsPerLevelsTable::Row::Describe(Description<Row>& fields) {
    fields.Add("Description", &Row::_description)
        .Require("LevelId", &Row::LevelId)
        .Require("Mood", &Row::Mood);
}

void MoodsPerLevelsTable::Describe(Description<MoodsPerLevelsTable>& fields) {
    fields.Add("Table", &MoodsPerLevelsTable::Table);
}

// The result shares ownership of the mood, which therefore stays valid after the local `table`
// pointer is gone.
std::shared_ptr<const LevelMood> MoodsPerLevelsTable::Find(std::string_view levelId) {
    auto table = Assets::Current().TryLoad<MoodsPerLevelsTable>("level/MoodsPerLevelsTable");
    if (!table) return nullptr;
    auto row = std::ranges::find(table->Table, levelId, &Row::LevelId);
    return row == table->Table.end() ? nullptr : row->Mood;
}

}  // namespace Quarro
