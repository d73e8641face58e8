#pragma once

namespace Engine {

// Returns how many seconds a sound takes to leave the speakers once it is played. Visuals that go with it
// must wait that long.
double AudioDelay();

}  // namespace Engine
