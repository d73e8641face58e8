/*
 * Records whether a gate is open and merges two such records, so that a gate opened in either one
 * stays open.
 */
#pragma once

#include "engine/data/Description.h"
#include "game/Namespaces.h"

#include <string>

namespace Quarro {

// Whether the player has opened a gate on the map.
struct GateProgressData {
    static void Describe(Description<GateProgressData>& fields);

    static GateProgressData CreateDefault(std::string id) { return {std::move(id), false}; }
    static GateProgressData CreateCompleted(std::string id) { return {std::move(id), true}; }
    // Takes the id from `left` without comparing, so both records must belong to the same gate.
    static GateProgressData Merge(const GateProgressData& left, const GateProgressData& right) {
        return {left.Id, left.Unlocked || right.Unlocked};
    }

    std::string Id;
    bool Unlocked = false;

    bool operator==(const GateProgressData&) const = default;
};

}  // namespace Quarro
