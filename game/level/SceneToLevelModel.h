#pragma once

#include "engine/flow/Command.h"
#include "game/content/items/boosts/BoostItem.h"
#include "game/content/records/LevelData.h"

#include <memory>

namespace Quarro {

// What the scene around a level wants of it. One for each scene that has levels.
class SceneToLevelModel {
public:
    using LevelPointer = std::shared_ptr<const LevelData>;

    // Plays that level from its beginning.
    Command<LevelPointer> LoadFromData;
    // The first one could be played. Stays so.
    Property<bool> LoadingComplete;
    // Leaves the level: true if it was won.
    Command<bool> Exit;

    Property<bool> CanUseBoost;
    Command<BoostTypeEnum> UseBoost{CanUseBoost.AsReadOnly()};

    // From the level editor.
    Command<LevelMeta> Create;
    Command<LevelPointer> Save;
    Command<LevelPointer> PlayTemp;
};

}  // namespace Quarro
