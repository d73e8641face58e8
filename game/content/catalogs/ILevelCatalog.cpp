#include "game/content/catalogs/ILevelCatalog.h"

#include "game/content/items/StagesDatabase.h"

#include <algorithm>
#include <stdexcept>

namespace Quarro {

std::vector<LevelMeta> ILevelCatalog::FilterByStage(const std::vector<LevelMeta>& levels,
                                                    const std::string& stageId) {
    std::shared_ptr<const StageItem> stage = StagesDatabase::Instance()->GetItem(stageId);
    if (!stage) throw std::invalid_argument("there is no stage \"" + stageId + "\"");
    std::vector<LevelMeta> found;
    std::ranges::copy_if(levels, std::back_inserter(found), [&](const LevelMeta& level) {
        return level.World && std::ranges::any_of(stage->Worlds, [&](const auto& world) {
                   return world->ResourceId == level.World->ResourceId;
               });
    });
    return found;
}

}  // namespace Quarro
