#pragma once

#include "engine/base/Vector2Int.h"
#include "game/content/progress/GateProgressData.h"
#include "game/content/progress/LevelProgressData.h"
#include "game/content/progress/PortalProgressData.h"
#include "game/content/progress/RuinProgressData.h"

#include <optional>
#include <vector>

namespace Quarro {

// The player's progress on one stage's map.
struct MapProgressData {
    // The size, in cells, of the zone that is open from the start. The zone begins at (0, 0), the corner that
    // is drawn at the bottom of the map.
    static constexpr Vector2Int StartingZoneSize{2, 3};

    static void Describe(Description<MapProgressData>& fields);
    void AfterRead(const Json& json);

    static MapProgressData GenerateNew(std::string progressId) {
        return {.ProgressId = std::move(progressId)};
    }
    static std::vector<Vector2Int> StartingZone();

    // The name under which this record is stored. Not part of the record itself.
    std::string ProgressId;
    // Whether the player may go to this stage.
    bool Unlocked = false;
    // The starting zone, then any cells bought later. Cells that open as the player wins levels aren't
    // stored: `MapGrowth` works them out again.
    std::vector<Vector2Int> OpenedCells = StartingZone();
    std::vector<LevelProgressData> Levels;
    std::vector<GateProgressData> Gates;
    std::vector<RuinProgressData> Ruins;
    PortalProgressData Portal;
    // The result of the last attempt at a level, until the map has shown it.
    std::optional<LevelProgressData> PendingProgress;

    bool operator==(const MapProgressData&) const = default;
};

}  // namespace Quarro
