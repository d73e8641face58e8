#pragma once

#include "game/Namespaces.h"

#include <array>
#include <cstddef>
#include <cstdint>
#include <span>

namespace Quarro {

// The Rijndael cipher with keys and blocks of 256 bits. AES, which libraries offer, is Rijndael with blocks
// of 128 bits, so it can't decrypt the same data.
class Rijndael256 {
public:
    static constexpr std::size_t BlockBytes = 32;
    using Block = std::array<std::uint8_t, BlockBytes>;

    explicit Rijndael256(const Block& key);

    // Encrypt and decrypt in place, each block chained to the one before (CBC). `iv` is the initialisation
    // vector. Throw unless the data consists of whole blocks.
    void Encrypt(std::span<std::uint8_t> data, const Block& iv) const;
    void Decrypt(std::span<std::uint8_t> data, const Block& iv) const;

private:
    static constexpr int Rounds = 14;
    // A block is 8 columns of 4 bytes. A column's first byte is its most significant one.
    using Columns = std::array<std::uint32_t, 8>;

    static Columns Load(const std::uint8_t* bytes);
    static void Store(const Columns& columns, std::uint8_t* bytes);
    static void Add(Columns& to, const Columns& other);

    std::array<Columns, Rounds + 1> _roundKeys;
    std::array<Columns, Rounds + 1> _inverseRoundKeys;
};

}  // namespace Quarro
