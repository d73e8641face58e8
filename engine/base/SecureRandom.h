#pragma once

#include <cstddef>
#include <cstdint>
#include <vector>

namespace Engine {

// Unpredictable random bytes, for keys and identifiers, never for the game itself.
std::vector<std::uint8_t> SecureRandomBytes(std::size_t count);

}  // namespace Engine
