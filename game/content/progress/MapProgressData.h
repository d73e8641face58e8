#pragma once

#include "engine/base/Vector2Int.h"
#include "game/content/progress/GateProgressData.h"
#include "game/content/progress/LevelProgressData.h"
#include "game/content/progress/PortalProgressData.h"
#include "game/content/progress/RuinProgressData.h"

#include <optional>
#include <vector>

namespace Quarro {

// What the player has achieved on one stage's map: the record in the slot named after its progress id.
struct MapProgressData {
    // The zone that is open from the start, in cells. It lies at the map's origin.
    static constexpr Vector2Int StartingZoneSize{2, 3};

    static void Describe(Description<MapProgressData>& fields);
    void AfterRead(const Json& json);

    static MapProgressData GenerateNew(std::string progressId) {
        return {.ProgressId = std::move(progressId)};
    }
    static std::vector<Vector2Int> StartingZone();

    // Not stored.
    std::string ProgressId;
    // The player may go to this stage.
    bool Unlocked = false;
    // In the order in which they were opened.
    std::vector<Vector2Int> OpenedCells = StartingZone();
    std::vector<LevelProgressData> Levels;
    std::vector<GateProgressData> Gates;
    std::vector<RuinProgressData> Ruins;
    PortalProgressData Portal;
    // How a level ended, until the map has shown it.
    std::optional<LevelProgressData> PendingProgress;

    bool operator==(const MapProgressData&) const = default;
};

}  // namespace Quarro
