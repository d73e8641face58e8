/*
 * Describes how the progress on a map is stored, including its gates and portal, and repairs a
 * record after reading. `AfterRead` first resets unknown states and then makes sure that a record
 * with too few cells has the starting zone.
 */
#include "game/content/progress/MapProgressData.h"

#include "engine/data/Describe.h"

#include <algorithm>

namespace Quarro {

void GateProgressData::Describe(Description<GateProgressData>& fields) {
    fields.Add("i", &GateProgressData::Id).Add("s", &GateProgressData::Unlocked);
}

void PortalProgressData::Describe(Description<PortalProgressData>& fields) {
    fields.Add("ir", &PortalProgressData::IsRevealed).Add("pr", &PortalProgressData::Progress);
}

void MapProgressData::Describe(Description<MapProgressData>& fields) {
    fields.Add("u", &MapProgressData::Unlocked)
        .Add("oc", &MapProgressData::OpenedCells)
        .Add("lv", &MapProgressData::Levels)
        .Add("gw", &MapProgressData::Gates)
        .Add("ri", &MapProgressData::Ruins)
        .Add("po", &MapProgressData::Portal)
        .Add("pp", &MapProgressData::PendingProgress);
}

// States that this version of the game doesn't know become `Unknown`, which means "not begun".
template <class Progress>
static void ResetUnknownState(Progress& progress) {
    // Without this, a stored level state of 20 would count as completed, since `Completed` accepts
    // anything above 5, and it would also win every `Merge`.
    if (!NamesOf(progress.State).Find(static_cast<long long>(progress.State))) progress.State = {};
}

void MapProgressData::AfterRead(const Json&) {
    for (LevelProgressData& level : Levels) ResetUnknownState(level);
    for (RuinProgressData& ruin : Ruins) ResetUnknownState(ruin);
    if (PendingProgress) ResetUnknownState(*PendingProgress);
    // A record with fewer than three cells is incomplete. Put back the starting zone, which is always open.
    if (OpenedCells.size() >= 3) return;
    std::vector<Vector2Int> cells = StartingZone();
    // Keeps the record's other cells without duplicates: (0, 0) and (5, 5) give the six starting
    // cells followed by (5, 5).
    for (Vector2Int cell : OpenedCells) {
        if (std::ranges::find(cells, cell) == cells.end()) cells.push_back(cell);
    }
    OpenedCells = std::move(cells);
}

// Goes column by column: (0, 0), (0, 1), (0, 2), (1, 0), (1, 1), (1, 2). New records start with
// the same list.
std::vector<Vector2Int> MapProgressData::StartingZone() {
    std::vector<Vector2Int> cells;
    for (int x = 0; x < StartingZoneSize.X; ++x) {
        for (int y = 0; y < StartingZoneSize.Y; ++y) cells.push_back({x, y});
    }
    return cells;
}

}  // namespace Quarro
