#pragma once

#include "engine/flow/Task.h"
#include "game/content/MapData.h"

#include <memory>
#include <string>

namespace Quarro {

// A source of levels and maps. So far only what the start asks for.
class ILevelCatalog {
public:
    virtual ~ILevelCatalog() = default;

    // The map of the stage with this id, or none, which the log tells if `logMissing` is set.
    virtual Task<std::shared_ptr<const MapData>> LoadMapAsync(std::string stageId, bool logMissing) = 0;
};

}  // namespace Quarro
