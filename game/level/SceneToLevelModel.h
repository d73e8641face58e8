#pragma once

#include "engine/flow/Command.h"
#include "game/content/items/boosts/BoostItem.h"
#include "game/content/records/LevelData.h"

#include <memory>

namespace Quarro {

// What a scene and the level in it ask of each other. One per scene with a level.
class SceneToLevelModel {
public:
    using LevelPointer = std::shared_ptr<const LevelData>;

    // Plays this level from the start. In the level editor, opens it.
    Command<LevelPointer> LoadFromData;
    // True once the first level can be played or has failed to load.
    Property<bool> LoadingComplete;
    // Leaves the level. The argument says whether it was won.
    Command<bool> Exit;

    Property<bool> CanUseBoost;
    Command<BoostTypeEnum> UseBoost{CanUseBoost.AsReadOnly()};

    // Only used in the level editor: opens a new level, saves the current one, or plays it as a test.
    Command<LevelMeta> Create;
    Command<LevelPointer> Save;
    Command<LevelPointer> PlayTemp;
};

}  // namespace Quarro
