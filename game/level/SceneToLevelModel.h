#pragma once

#include "engine/flow/Command.h"
#include "game/content/items/boosts/BoostItem.h"
#include "game/content/records/LevelData.h"

#include <memory>

namespace Quarro {

// Lets a scene control the level in it. One for each scene with levels.
class SceneToLevelModel {
public:
    using LevelPointer = std::shared_ptr<const LevelData>;

    // Plays this level from the start.
    Command<LevelPointer> LoadFromData;
    // True from the moment when the first level can be played or has failed to load.
    Property<bool> LoadingComplete;
    // Leaves the level: true if it was won.
    Command<bool> Exit;

    Property<bool> CanUseBoost;
    Command<BoostTypeEnum> UseBoost{CanUseBoost.AsReadOnly()};

    // These three are for the level editor.
    Command<LevelMeta> Create;
    Command<LevelPointer> Save;
    Command<LevelPointer> PlayTemp;
};

}  // namespace Quarro
