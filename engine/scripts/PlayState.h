#pragma once

#include <cstdint>
#include <map>
#include <string>

namespace Engine {

class World;

// What decides how a play goes on, as values with names: places and speeds of bodies, and the state report.
// Nothing that is only seen.
using PlayState = std::map<std::string, std::string>;

PlayState StateOf(World& world);
// The same for equal states on every machine.
std::uint64_t HashOf(const PlayState& state);
// "World/Hero speed was 1 0, is 1.5 0": the first value that differs. Empty if none does.
std::string Difference(const PlayState& then, const PlayState& now);

}  // namespace Engine
