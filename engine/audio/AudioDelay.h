#pragma once

namespace Engine {

// How many seconds after it was played a sound leaves the speakers. What is seen with it must wait for so
// long.
double AudioDelay();

}  // namespace Engine
