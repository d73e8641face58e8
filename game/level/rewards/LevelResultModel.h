#pragma once

#include "engine/flow/Property.h"
#include "engine/flow/Subject.h"
#include "game/content/records/LevelMeta.h"
#include "game/level/rewards/LevelResult.h"

namespace Quarro {

// The level that was started last, and the result of its latest attempt. App-wide.
class LevelResultModel {
public:
    // Null until a level is started. Stays set after the player has left the level.
    Property<std::shared_ptr<const LevelMeta>> Meta;
    // Sent when a win has been stored, before the player sees the result.
    Subject<> WinStored;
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
