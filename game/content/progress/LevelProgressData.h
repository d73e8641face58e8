#pragma once

#include "engine/base/DateTime.h"
#include "engine/base/EnumNames.h"
#include "engine/data/Description.h"
#include "game/Namespaces.h"

#include <string>

namespace Quarro {

NAMED_ENUM(LevelProgressStateEnum, Unknown = 0, NotCompleted = 5, Completed = 10)

// The player's progress in one level. The date 0001-01-01 means "never".
struct LevelProgressData {
    static void Describe(Description<LevelProgressData>& fields);

    static LevelProgressData CreateDefault(std::string id);
    // For a level whose cell on the map has just been opened.
    static LevelProgressData CreateOpenedNonCompleted(std::string id);
    static LevelProgressData CreatePlayedNonCompleted(std::string id, int attempts);
    // For an attempt that has just ended.
    static LevelProgressData CreateResult(std::string id, LevelProgressStateEnum state, int stars,
                                          bool itemsCompleted);
    static LevelProgressData CreateCompleted(std::string id, int stars, int attempts, bool itemsCompleted);

    // Combines two records of a level: the highest state, stars and attempts, the earliest `Opened` and
    // `FirstPlay`, and the latest `LastPlay`. `ItemsCompleted` is that of `newData` if `newData` is a result,
    // and otherwise that of `oldData`.
    static LevelProgressData Merge(const LevelProgressData& oldData, const LevelProgressData& newData);
    // Sets both values, even to lower ones. Returns false if nothing changes.
    bool Validate(int stars, bool itemsCompleted);

    bool Completed() const { return State > LevelProgressStateEnum::NotCompleted; }

    std::string Id;
    LevelProgressStateEnum State = LevelProgressStateEnum::Unknown;
    int Stars = 0;
    // The number of attempts, counted only up to the first success.
    int Attempts = 0;
    // Whether everything in the level apart from gold has been found.
    bool ItemsCompleted = false;
    // When the level's cell on the map was opened.
    DateTime Opened;
    DateTime FirstPlay;
    DateTime LastPlay;
    // Whether this is the result of an attempt, which matters to `Merge`. Not saved: records loaded from disk
    // always count as results.
    bool IsResult = true;

    bool operator==(const LevelProgressData&) const = default;
};

}  // namespace Quarro
