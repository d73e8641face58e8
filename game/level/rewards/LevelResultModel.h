#pragma once

#include "engine/flow/Property.h"
#include "engine/flow/Subject.h"
#include "game/content/records/LevelMeta.h"
#include "game/level/rewards/LevelResult.h"

namespace Quarro {

// The level being played, and the result of its last attempt. Also used by the map. App-wide.
class LevelResultModel {
public:
    // Null while no level is played.
    Property<std::shared_ptr<const LevelMeta>> Meta;
    // Sent once the win is stored; its result is shown a little later.
    Subject<> Won;
    // Sends every result, even if it equals the previous one.
    Property<std::shared_ptr<const LevelResult>> LastResult{LevelResult::None()};

    // Call this before changing to the level's scene.
    void StartLevel(const LevelMeta& meta) {
        Meta.Set(std::make_shared<const LevelMeta>(meta));
        LastResult.Publish(LevelResult::None());
    }
    void Clear() {
        Meta.Set(nullptr);
        LastResult.Publish(LevelResult::None());
    }
};

}  // namespace Quarro
