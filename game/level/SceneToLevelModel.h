#pragma once

#include "engine/flow/Command.h"
#include "game/content/items/boosts/BoostItem.h"
#include "game/content/records/LevelData.h"

#include <memory>

namespace Quarro {

// What the scene around a level asks of it. One for each scene with levels.
class SceneToLevelModel {
public:
    using LevelPointer = std::shared_ptr<const LevelData>;

    // Plays this level from the start.
    Command<LevelPointer> LoadFromData;
    // True once the first level can be played or has failed to load, and from then on.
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
