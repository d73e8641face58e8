#pragma once

#include "engine/base/DateTime.h"
#include "engine/base/EnumNames.h"
#include "engine/data/Description.h"
#include "game/Namespaces.h"

#include <string>

namespace Quarro {

NAMED_ENUM(LevelProgressStateEnum, Unknown = 0, NotCompleted = 5, Completed = 10)

// How far the player has come with one level. The first moment of the calendar stands for "never".
struct LevelProgressData {
    static void Describe(Description<LevelProgressData>& fields);

    static LevelProgressData CreateDefault(std::string id);
    // Its place on the map was opened just now.
    static LevelProgressData CreateOpenedNonCompleted(std::string id);
    static LevelProgressData CreatePlayedNonCompleted(std::string id, int attempts);
    // A play has just ended.
    static LevelProgressData CreateResult(std::string id, LevelProgressStateEnum state, int stars,
                                          bool itemsCompleted);
    static LevelProgressData CreateCompleted(std::string id, int stars, int attempts, bool itemsCompleted);

    // The better of both in everything; only a result can take back that all items were found.
    static LevelProgressData Merge(const LevelProgressData& oldData, const LevelProgressData& newData);
    // Sets both, also to less. False if nothing changes.
    bool Validate(int stars, bool itemsCompleted);

    bool Completed() const { return State > LevelProgressStateEnum::NotCompleted; }

    std::string Id;
    LevelProgressStateEnum State = LevelProgressStateEnum::Unknown;
    int Stars = 0;
    // Up to the first that ended well.
    int Attempts = 0;
    // All that can be found there, apart from gold, has been found.
    bool ItemsCompleted = false;
    // On the map.
    DateTime Opened;
    DateTime FirstPlay;
    DateTime LastPlay;
    // Tells how a play ended. Whatever was stored counts as a result.
    bool IsResult = true;

    bool operator==(const LevelProgressData&) const = default;
};

}  // namespace Quarro
