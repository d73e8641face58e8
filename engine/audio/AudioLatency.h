#pragma once

namespace Engine {

// Returns the seconds between playing a sound and hearing it from the speakers. Delay visuals by as much to
// keep them in sync.
double AudioLatencySeconds();

}  // namespace Engine
