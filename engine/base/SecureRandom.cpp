/*
 * Fills a buffer from OpenSSL's random generator and throws unless it reports success, so unfilled
 * bytes are never returned.
 */
#include "engine/base/SecureRandom.h"

#include <stdexcept>

#include <openssl/rand.h>

namespace Engine {

std::vector<std::uint8_t> SecureRandomBytes(std::size_t count) {
    std::vector<std::uint8_t> bytes(count);
    if (RAND_bytes(bytes.data(), static_cast<int>(count)) != 1)
        throw std::runtime_error("the device provides no secure random numbers");
    return bytes;
}

}  // namespace Engine
