/*
 * Turns text into a salt, an initialisation vector and padded cipher blocks, in that order, and
 * back. The key is derived anew on each call from the pass phrase and the salt, which decryption
 * takes from the data itself. The Base64 functions are thin layers over those for raw bytes.
 * Invalid data ends in a `std::runtime_error`.
 */
#include "game/app/storage/CipherUtility.h"

#include "engine/base/SecureRandom.h"
#include "game/app/storage/Rijndael256.h"

#include <algorithm>
#include <limits>
#include <stdexcept>

#include <openssl/evp.h>

namespace Quarro::CipherUtility {

namespace {

using Block = Rijndael256::Block;
constexpr std::size_t BlockBytes = Rijndael256::BlockBytes;
constexpr std::size_t HeaderBytes = 2 * BlockBytes;
static_assert(BlockBytes * 8 == KeySizeBits);

// Doesn't check the range, so the caller must make sure that `data` holds 32 bytes from `offset`
// on.
Block BlockAt(std::span<const std::uint8_t> data, std::size_t offset) {
    Block block;
    std::copy_n(data.begin() + static_cast<std::ptrdiff_t>(offset), BlockBytes, block.begin());
    return block;
}

// The same pass phrase gives the same key only with the same salt and the same number of
// iterations.
Rijndael256 CipherFor(std::string_view passPhrase, const Block& salt, int iterations) {
    Block key;
    if (PKCS5_PBKDF2_HMAC_SHA1(passPhrase.data(), static_cast<int>(passPhrase.size()), salt.data(),
                               static_cast<int>(salt.size()), iterations, static_cast<int>(key.size()),
                               key.data()) != 1)
        throw std::runtime_error("no key can be derived from the pass phrase");
    return Rijndael256(key);
}

std::vector<std::uint8_t> FromBase64(std::string_view text) {
    // For "QQ==", the last other character is at index 1, so `padding` is 4 - 2 = 2.
    std::size_t padding = text.size() - std::min(text.size(), text.find_last_not_of('=') + 1);
    std::vector<std::uint8_t> bytes(text.size() / 4 * 3);
    // The length is checked first, so that the cast to `int` below can't overflow. An "=" before
    // the final ones is rejected. The decoder counts padding as zero bytes, so valid text yields
    // exactly 3 bytes for every 4 characters.
    if (text.size() > std::numeric_limits<int>::max() || text.size() % 4 || padding > 2 ||
        text.find('=') < text.size() - padding ||
        EVP_DecodeBlock(bytes.data(), reinterpret_cast<const std::uint8_t*>(text.data()),
                        static_cast<int>(text.size())) != static_cast<int>(bytes.size()))
        throw std::runtime_error("it isn't Base64");
    // Drops the zero bytes that stand for the padding: "QQ==" decodes to 3 bytes, of which 1
    // remains.
    bytes.resize(bytes.size() - padding);
    return bytes;
}

}  // namespace

std::string Encrypt(std::string_view plainText, std::string_view passPhrase, int derivationIterations) {
    std::vector<std::uint8_t> bytes = EncryptBytes(plainText, passPhrase, derivationIterations);
    // The library writes a terminating zero.
    std::string text((bytes.size() + 2) / 3 * 4 + 1, '\0');
    // 96 bytes make 98 / 3 = 32 groups of 4 characters, so 128 characters and the zero.
    EVP_EncodeBlock(reinterpret_cast<std::uint8_t*>(text.data()), bytes.data(),
                    static_cast<int>(bytes.size()));
    text.pop_back();
    return text;
}

std::vector<std::uint8_t> EncryptBytes(std::string_view plainText, std::string_view passPhrase,
                                       int derivationIterations) {
    std::vector<std::uint8_t> data = SecureRandomBytes(HeaderBytes);
    Rijndael256 cipher = CipherFor(passPhrase, BlockAt(data, 0), derivationIterations);
    data.insert(data.end(), plainText.begin(), plainText.end());
    // Pads the last block with bytes that hold the padding's length. If the last block is full, a whole block
    // of padding follows.
    std::size_t padding = BlockBytes - plainText.size() % BlockBytes;
    // 5 characters get 27 bytes of value 27, and 32 characters get 32 bytes of value 32.
    data.insert(data.end(), padding, static_cast<std::uint8_t>(padding));
    // The salt and the vector stay unencrypted, as `Decrypt` needs both before it can decrypt
    // anything.
    cipher.Encrypt(std::span(data).subspan(HeaderBytes), BlockAt(data, BlockBytes));
    return data;
}

std::string Decrypt(std::string_view cipherText, std::string_view passPhrase, int derivationIterations) {
    return Decrypt(FromBase64(cipherText), passPhrase, derivationIterations);
}

std::string Decrypt(std::span<const std::uint8_t> cipherData, std::string_view passPhrase,
                    int derivationIterations) {
    // Even an empty text has one block of padding, so valid data has at least 96 bytes. This also
    // ensures that `plainBytes` has a last byte to look at.
    if (cipherData.size() <= HeaderBytes || cipherData.size() % BlockBytes)
        throw std::runtime_error("it is truncated");
    Rijndael256 cipher = CipherFor(passPhrase, BlockAt(cipherData, 0), derivationIterations);
    std::vector<std::uint8_t> plainBytes(cipherData.begin() + HeaderBytes, cipherData.end());
    cipher.Decrypt(plainBytes, BlockAt(cipherData, BlockBytes));
    std::size_t padding = plainBytes.back();
    // The range must be checked first, or the search could start before the beginning of
    // `plainBytes`.
    if (padding == 0 || padding > BlockBytes ||
        !std::all_of(plainBytes.end() - static_cast<std::ptrdiff_t>(padding), plainBytes.end(),
                     [padding](std::uint8_t byte) { return byte == padding; }))
        throw std::runtime_error("the pass phrase is wrong, or the data is damaged");
    return std::string(plainBytes.begin(), plainBytes.end() - static_cast<std::ptrdiff_t>(padding));
}

}  // namespace Quarro::CipherUtility
