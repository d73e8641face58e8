#pragma once

#include "engine/base/DateTime.h"
#include "engine/base/Vector2Int.h"
#include "engine/flow/ObservableList.h"
#include "game/app/values/CurrencyAmount.h"
#include "game/app/values/MapTileStateEnum.h"
#include "game/content/progress/GateProgressData.h"
#include "game/content/progress/LevelProgressData.h"
#include "game/content/progress/RuinProgressData.h"

#include <memory>

namespace Quarro {

class EnergySettings;

struct CellHUDData {
    Vector2Int Cell;
    CurrencyAmount Price;
};

struct LevelHUDData {
    std::string Label;
    Vector2Int Cell;
    bool Selected = false;
    bool Completed = false;
    bool ItemsCompleted = false;
    int Stars = 0;
};

struct GateHUDData {
    Vector2Int Cell;
    int StarsRequired = 0;
    bool GateUnlocked = false;
};

struct RuinHUDData {
    Vector2Int Cell;
    RuinProgressStateEnum State = RuinProgressStateEnum::Unknown;
    // When the dig ends, in UTC.
    DateTime EndTime;
};

// The contents of the boards above cells, levels, gates and ruins. Entries never change: they are replaced.
class MapHudModel {
public:
    template <class T>
    using Entries = ObservableList<std::shared_ptr<const T>>;

    void Construct(EnergySettings& energySettings);

    // Cells aren't sold at present, so this stays empty.
    Entries<CellHUDData> UnlockableCells;
    Entries<LevelHUDData> Levels;
    Entries<GateHUDData> Gates;
    Entries<RuinHUDData> Ruins;

    void Clear();
    void AddCell(Vector2Int cell);
    void RemoveCell(Vector2Int cell);
    // The next three functions replace the cell's entry, or add one if the cell has none. `ReplaceGate` and
    // `ReplaceRuin` do nothing if the progress is the same as before.
    void ReplaceLevel(int number, Vector2Int cell, MapTileStateEnum state, const LevelProgressData& progress,
                      bool selected);
    void ReplaceGate(Vector2Int cell, const GateProgressData& progress, int starsRequired);
    void ReplaceRuin(Vector2Int cell, const RuinProgressData& progress);

private:
    const EnergySettings* _energySettings = nullptr;
};

}  // namespace Quarro
