#pragma once

#include <cstdint>
#include <map>
#include <string>

namespace Engine {

class World;

// Everything that decides how a run continues, as named values: places and speeds of bodies, and the state
// report. Nothing that is only seen.
using PlayState = std::map<std::string, std::string>;

PlayState StateOf(World& world);
// Equal states have the same hash on every machine.
std::uint64_t HashOf(const PlayState& state);
// "World/Hero speed was 1 0, is 1.5 0": the first value that differs. Empty if none does.
std::string Difference(const PlayState& before, const PlayState& now);

}  // namespace Engine
