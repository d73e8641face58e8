#pragma once

namespace Engine {

// Returns the seconds between playing a sound and hearing it from the speakers. Visuals that go with it must
// wait that long.
double AudioDelay();

}  // namespace Engine
