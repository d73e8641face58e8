/*
 * Keeps the data of the map's boards in observable lists, and changes it by adding, removing or
 * replacing whole entries, so that subscribers learn of it. Within a list, entries are found by
 * their cell. `Construct` has to run before `AddCell`, which takes the price from the energy
 * settings.
 */
#include "game/map/hud/MapHudModel.h"

#include "game/economy/EnergySettings.h"

namespace Quarro {

// Returns the index of the cell's last entry; -1 if it has none.
template <class T>
static int LastIndexAt(const MapHudModel::Entries<T>& entries, Vector2Int cell) {
    // If the entries are for cells A, B and A, a search for A gives 2 and a search for B gives 1.
    // A search for C, or in an empty list, runs down to -1.
    int index = entries.Count() - 1;
    while (index >= 0 && entries[index]->Cell != cell) --index;
    return index;
}

void MapHudModel::Construct(EnergySettings& energySettings) { _energySettings = &energySettings; }

void MapHudModel::Clear() {
    UnlockableCells.Clear();
    Levels.Clear();
    Gates.Clear();
    Ruins.Clear();
}

void MapHudModel::AddCell(Vector2Int cell) {
    UnlockableCells.Add(
        std::make_shared<const CellHUDData>(CellHUDData{cell, _energySettings->UnlockTileCost}));
}

void MapHudModel::RemoveCell(Vector2Int cell) {
    // Searches again after each removal, since `AddCell` doesn't check for duplicates and a cell
    // may have several entries.
    for (int index = LastIndexAt(UnlockableCells, cell); index >= 0;
         index = LastIndexAt(UnlockableCells, cell))
        UnlockableCells.RemoveAt(index);
}

void MapHudModel::ReplaceLevel(int number, Vector2Int cell, MapTileStateEnum state,
                               const LevelProgressData& progress, bool selected) {
    LevelHUDData level{.Label = std::to_string(number),
                       .Cell = cell,
                       .Selected = selected,
                       .Completed = IsCompleted(state),
                       .ItemsCompleted = progress.ItemsCompleted,
                       .Stars = progress.Stars};
    auto entry = std::make_shared<const LevelHUDData>(std::move(level));
    int index = LastIndexAt(Levels, cell);
    if (index < 0) {
        Levels.Add(std::move(entry));
    } else {
        // Replacing in place lets the level's existing board take over the new entry.
        Levels.Replace(index, std::move(entry));
    }
}

void MapHudModel::ReplaceGate(Vector2Int cell, const GateProgressData& progress, int starsRequired) {
    int index = LastIndexAt(Gates, cell);
    if (index >= 0) {
        // Only the unlocked state is compared; a different `starsRequired` alone leaves the entry
        // as it is.
        if (Gates[index]->GateUnlocked == progress.Unlocked) return;
        Gates.RemoveAt(index);
    }
    Gates.Add(std::make_shared<const GateHUDData>(GateHUDData{cell, starsRequired, progress.Unlocked}));
}

void MapHudModel::ReplaceRuin(Vector2Int cell, const RuinProgressData& progress) {
    int index = LastIndexAt(Ruins, cell);
    if (index >= 0) {
        // The end time counts as well as the state, because the board's countdown runs towards it.
        if (Ruins[index]->State == progress.State && Ruins[index]->EndTime == progress.EndTime()) return;
        Ruins.RemoveAt(index);
    }
    Ruins.Add(std::make_shared<const RuinHUDData>(RuinHUDData{cell, progress.State, progress.EndTime()}));
}

}  // namespace Quarro
