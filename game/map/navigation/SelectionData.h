#pragma once

#include "engine/scene/Ref.h"
#include "game/app/values/CurrencyAmount.h"
#include "game/content/progress/GateProgressData.h"
#include "game/content/progress/LevelProgressData.h"
#include "game/content/progress/PortalProgressData.h"
#include "game/content/progress/RuinProgressData.h"
#include "game/content/records/LevelMeta.h"

#include <memory>
#include <optional>
#include <vector>

// One struct for each kind of object that the player can select on the map: the object with its progress, and
// what else its window shows.
namespace Quarro {

class DropState;
class MapGateObject;
class MapLevelObject;
class MapPortalObject;
class MapRuinObject;
struct RuinItem;

struct LevelSelectionData {
    Ref<MapLevelObject> LevelObject;
    LevelMeta Meta;
    // None if no progress in this level has been recorded yet.
    std::optional<LevelProgressData> Progress;
    std::shared_ptr<const Quarro::DropState> DropState;
    std::vector<CurrencyAmount> Price;
};

struct GateSelectionData {
    Ref<MapGateObject> GateObject;
    GateProgressData Progress;
};

struct RuinSelectionData {
    Ref<MapRuinObject> RuinObject;
    RuinProgressData Progress;
    std::shared_ptr<const RuinItem> Item;
};

struct PortalSelectionData {
    Ref<MapPortalObject> PortalObject;
    PortalProgressData Progress;
};

}  // namespace Quarro
