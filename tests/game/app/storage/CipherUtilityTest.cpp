/*
 * Checks the block cipher by itself against a fixed result, then the text encryption with a pass
 * phrase. The second part covers a stored record, round trips of various lengths, and input that
 * must be refused with an exception.
 */
#include "game/app/storage/CipherUtility.h"
#include "game/app/storage/Rijndael256.h"

#include <numeric>

#include <gtest/gtest.h>

using namespace Quarro;

namespace {

constexpr std::string_view EncryptedRecord =
    "hlZaMzgt2O2l6bfdULLyTJDVMVP1z5j3T4i6O3Qkap5k4vmCW765FzDbE6c+V3Jh6ijvqEb102d69Z1Zox0vwvJzjFEF53nB1i1RPOLV"
    "thEPjzvnu741Dn0SXW9kUNCV";
constexpr std::string_view Record = R"({"Label":null,"Value":"Pelko"})";

}  // namespace

TEST(Rijndael256, MatchesAKnownResult) {
    Rijndael256::Block key, iv;
    std::iota(key.begin(), key.end(), 0x00);
    std::iota(iv.begin(), iv.end(), 0x20);
    std::vector<std::uint8_t> plain(64);
    // Filled from the back: the bytes run from 0xff down to 0xc0, two blocks of 32.
    std::iota(plain.rbegin(), plain.rend(), 0xc0);

    std::vector<std::uint8_t> data = plain;
    // Works in place and adds no padding: 64 bytes stay 64, which gives 128 hex digits.
    Rijndael256(key).Encrypt(data, iv);
    std::string text;
    for (std::uint8_t byte : data) {
        text += "0123456789abcdef"[byte >> 4];
        text += "0123456789abcdef"[byte & 15];
    }
    EXPECT_EQ(text,
              "244dcd0ac3f812ff30692a2aef981c96a9447bbfc5b55ad6893b69cc276a1cab"
              "b13b786eb291624c5dc6f9654672c4a365e1f53d48b532ede84a7c00a58696b0");
    Rijndael256(key).Decrypt(data, iv);
    EXPECT_EQ(data, plain);
}

TEST(CipherUtility, DecryptsAKnownRecordAndItsOwnOutput) {
    EXPECT_EQ(CipherUtility::Decrypt(EncryptedRecord, "a test phrase"), Record);
    // The lengths lie around the block size. 31 characters fit into one padded block, so 96 bytes
    // become 128 characters; 32 need a second block, so 128 bytes become 172.
    for (std::size_t length : {0, 1, 31, 32, 33, 1000}) {
        std::string plain(length, 'x');
        std::string text = CipherUtility::Encrypt(plain, "phrase");
        // 32 bytes each of salt and initialisation vector, then the text, padded to whole blocks by at least
        // one byte. All as Base64.
        EXPECT_EQ(text.size(), (64 + 32 * (length / 32 + 1) + 2) / 3 * 4);
        EXPECT_EQ(CipherUtility::Decrypt(text, "phrase"), plain);
        // Salt and initialisation vector differ from call to call, so the same text never has a
        // fixed encrypted form to compare with.
        EXPECT_NE(CipherUtility::Encrypt(plain, "phrase"), text);
    }
}

TEST(CipherUtility, RejectsDamagedText) {
    // Uses the fixed record because a wrong key can, by chance, leave valid padding in a freshly
    // encrypted one.
    EXPECT_ANY_THROW(CipherUtility::Decrypt(EncryptedRecord, "another phrase"));
    for (std::size_t length = 0; length < EncryptedRecord.size(); ++length)
        EXPECT_ANY_THROW(CipherUtility::Decrypt(EncryptedRecord.substr(0, length), "a test phrase"))
            << length;
    // Padding in the middle, a line break, a character of the URL variant of Base64, and a byte
    // outside ASCII.
    for (char invalidChar : {'=', '\n', '-', '\xff'}) {
        std::string text(EncryptedRecord);
        text[40] = invalidChar;
        EXPECT_ANY_THROW(CipherUtility::Decrypt(text, "a test phrase")) << invalidChar;
    }
}
