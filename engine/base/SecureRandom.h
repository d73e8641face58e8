#pragma once

#include <cstddef>
#include <cstdint>
#include <vector>

namespace Engine {

// Returns unpredictable random bytes, for keys and identifiers. Throws if the device can't provide them. The
// game itself uses `Random`, so that a run can be repeated.
std::vector<std::uint8_t> SecureRandomBytes(std::size_t count);

}  // namespace Engine
