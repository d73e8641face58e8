#include "game/app/storage/Rijndael256.h"

#include <bit>
#include <stdexcept>

namespace Quarro {

namespace {

// Multiplication in the finite field of 256 elements that the cipher works in.
constexpr std::uint8_t Double(std::uint8_t a) {
    return static_cast<std::uint8_t>(a << 1 ^ (a & 0x80 ? 0x1b : 0));
}
constexpr std::uint8_t Multiply(std::uint8_t a, std::uint8_t b) {
    std::uint8_t product = 0;
    for (; b; b >>= 1, a = Double(a)) {
        if (b & 1) product ^= a;
    }
    return product;
}

constexpr std::uint32_t MakeColumn(std::uint8_t a, std::uint8_t b, std::uint8_t c, std::uint8_t d) {
    return std::uint32_t{a} << 24 | std::uint32_t{b} << 16 | std::uint32_t{c} << 8 | d;
}

using ByteTable = std::array<std::uint8_t, 256>;
using WordTable = std::array<std::uint32_t, 256>;

struct Tables {
    ByteTable SBox{};
    ByteTable InverseSBox{};
    // Lookup tables for substitution and mixing in one step. An entry is the column that a byte in the top
    // row contributes to the result. For lower rows, `RoundInput::Mixed` rotates the entry.
    WordTable Mix{};
    WordTable InverseMix{};
};

constexpr Tables MakeTables() {
    Tables tables;
    // Visits all elements but 0 as powers of 3, and their inverses as powers of 1/3, which is 0xf6.
    std::uint8_t power = 1, inverse = 1;
    do {
        power = Multiply(power, 3);
        inverse = Multiply(inverse, 0xf6);
        auto rotated = [&](int bits) { return std::rotl(inverse, bits); };
        tables.SBox[power] =
            static_cast<std::uint8_t>(inverse ^ rotated(1) ^ rotated(2) ^ rotated(3) ^ rotated(4) ^ 0x63);
    } while (power != 1);
    tables.SBox[0] = 0x63;
    for (int i = 0; i < 256; ++i) tables.InverseSBox[tables.SBox[i]] = static_cast<std::uint8_t>(i);
    for (int i = 0; i < 256; ++i) {
        std::uint8_t s = tables.SBox[i], r = tables.InverseSBox[i];
        tables.Mix[i] = MakeColumn(Double(s), s, s, Multiply(s, 3));
        tables.InverseMix[i] = MakeColumn(Multiply(r, 14), Multiply(r, 9), Multiply(r, 13), Multiply(r, 11));
    }
    return tables;
}

constexpr Tables Table = MakeTables();

constexpr std::uint8_t ByteOf(std::uint32_t column, int row) {
    return static_cast<std::uint8_t>(column >> (24 - 8 * row));
}

constexpr std::uint32_t SubstituteBytes(std::uint32_t column) {
    const ByteTable& s = Table.SBox;
    return MakeColumn(s[ByteOf(column, 0)], s[ByteOf(column, 1)], s[ByteOf(column, 2)], s[ByteOf(column, 3)]);
}

using Columns = std::array<std::uint32_t, 8>;

// The four bytes that a round combines into one column. Rows are shifted by 0, 1, 3 and 4 columns: to the
// left when encrypting (`Direction` 1), to the right when decrypting (-1). Written out row by row, because
// the compiler doesn't unroll a loop over the rows.
template <int Direction>
struct RoundInput {
    std::uint8_t A, B, C, D;

    RoundInput(const Columns& state, unsigned column)
        : A(ByteOf(state[column], 0)),
          B(ByteOf(state[(column + 8 + Direction * 1) % 8], 1)),
          C(ByteOf(state[(column + 8 + Direction * 3) % 8], 2)),
          D(ByteOf(state[(column + 4) % 8], 3)) {}

    std::uint32_t Mixed(const WordTable& table) const {
        return table[A] ^ std::rotr(table[B], 8) ^ std::rotr(table[C], 16) ^ std::rotr(table[D], 24);
    }
    std::uint32_t Substituted(const ByteTable& table) const {
        return MakeColumn(table[A], table[B], table[C], table[D]);
    }
};

// Runs all rounds. The last one does not mix.
template <int Direction, std::size_t Count>
void RunRounds(Columns& state, const std::array<Columns, Count>& keys, const WordTable& mixTable,
               const ByteTable& substitutionTable) {
    for (unsigned c = 0; c < 8; ++c) state[c] ^= keys[0][c];
    for (std::size_t round = 1; round < Count - 1; ++round) {
        Columns next;
        for (unsigned c = 0; c < 8; ++c)
            next[c] = RoundInput<Direction>(state, c).Mixed(mixTable) ^ keys[round][c];
        state = next;
    }
    Columns last;
    for (unsigned c = 0; c < 8; ++c)
        last[c] = RoundInput<Direction>(state, c).Substituted(substitutionTable) ^ keys[Count - 1][c];
    state = last;
}

}  // namespace

Rijndael256::Rijndael256(const Block& key) {
    _roundKeys[0] = Load(key.data());
    std::uint8_t roundConstant = 1;
    for (int i = 1; i <= Rounds; ++i, roundConstant = Double(roundConstant)) {
        const Columns& previousKey = _roundKeys[i - 1];
        Columns& nextKey = _roundKeys[i];
        nextKey[0] = previousKey[0] ^ SubstituteBytes(std::rotl(previousKey[7], 8)) ^
                     std::uint32_t{roundConstant} << 24;
        for (int c = 1; c < 8; ++c)
            nextKey[c] = previousKey[c] ^ (c == 4 ? SubstituteBytes(nextKey[c - 1]) : nextKey[c - 1]);
    }
    // Decryption mixes before it adds a round key, so its round keys are mixed too. `InverseMix` also undoes
    // a substitution; substituting the keys first cancels that.
    for (int i = 0; i <= Rounds; ++i) {
        _inverseRoundKeys[i] = _roundKeys[Rounds - i];
        if (i == 0 || i == Rounds) continue;
        for (std::uint32_t& column : _inverseRoundKeys[i]) {
            std::uint32_t substituted = SubstituteBytes(column);
            column = 0;
            for (int row = 0; row < 4; ++row)
                column ^= std::rotr(Table.InverseMix[ByteOf(substituted, row)], 8 * row);
        }
    }
}

void Rijndael256::Encrypt(std::span<std::uint8_t> data, const Block& iv) const {
    if (data.size() % BlockBytes) throw std::invalid_argument("only whole blocks can be enciphered");
    Columns state = Load(iv.data());
    for (std::size_t offset = 0; offset < data.size(); offset += BlockBytes) {
        Add(state, Load(&data[offset]));
        RunRounds<1>(state, _roundKeys, Table.Mix, Table.SBox);
        Store(state, &data[offset]);
    }
}

void Rijndael256::Decrypt(std::span<std::uint8_t> data, const Block& iv) const {
    if (data.size() % BlockBytes) throw std::invalid_argument("only whole blocks can be deciphered");
    Columns previousBlock = Load(iv.data());
    for (std::size_t offset = 0; offset < data.size(); offset += BlockBytes) {
        Columns encryptedBlock = Load(&data[offset]);
        Columns state = encryptedBlock;
        RunRounds<-1>(state, _inverseRoundKeys, Table.InverseMix, Table.InverseSBox);
        Add(state, previousBlock);
        Store(state, &data[offset]);
        previousBlock = encryptedBlock;
    }
}

Rijndael256::Columns Rijndael256::Load(const std::uint8_t* bytes) {
    Columns columns;
    for (std::uint32_t& column : columns) {
        column = MakeColumn(bytes[0], bytes[1], bytes[2], bytes[3]);
        bytes += 4;
    }
    return columns;
}

void Rijndael256::Store(const Columns& columns, std::uint8_t* bytes) {
    for (std::uint32_t column : columns) {
        for (int row = 0; row < 4; ++row) *bytes++ = ByteOf(column, row);
    }
}

void Rijndael256::Add(Columns& to, const Columns& other) {
    for (int c = 0; c < 8; ++c) to[c] ^= other[c];
}

}  // namespace Quarro
