#pragma once

#include <cstdint>
#include <map>
#include <string>

namespace Engine {

class World;

// The state of a run as named values, for recordings to compare: positions and speeds of all bodies that can
// move, and the lines of the `StateReport`.
using StateSnapshot = std::map<std::string, std::string>;

StateSnapshot TakeSnapshot(World& world);
// Equal states have the same hash on every machine.
std::uint64_t HashOf(const StateSnapshot& state);
// Describes the first value that differs: "World/Hero speed was 1 0 0, is 1.5 0 0". Empty if none does.
std::string DescribeDifference(const StateSnapshot& previous, const StateSnapshot& now);

}  // namespace Engine
