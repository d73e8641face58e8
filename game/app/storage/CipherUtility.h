#pragma once

#include "game/Namespaces.h"

#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <vector>

// Encrypts text with a pass phrase, using `Rijndael256`. The result begins with a random salt and a random
// initialisation vector of 32 bytes each, so it differs each time. Can be called from any thread. Decryption
// throws on invalid data. A wrong pass phrase nearly always throws too, but may return nonsense.
namespace Quarro::CipherUtility {

// The size of the key and of a block.
inline constexpr int KeySizeBits = 256;

// `Encrypt` returns Base64, `EncryptBytes` the raw bytes.
std::string Encrypt(std::string_view plainText, std::string_view passPhrase, int derivationIterations = 1);
std::vector<std::uint8_t> EncryptBytes(std::string_view plainText, std::string_view passPhrase,
                                       int derivationIterations = 1);

// `cipherText` is Base64, `cipherData` the raw bytes. Pass the same `derivationIterations` as for encryption.
std::string Decrypt(std::string_view cipherText, std::string_view passPhrase, int derivationIterations = 1);
std::string Decrypt(std::span<const std::uint8_t> cipherData, std::string_view passPhrase,
                    int derivationIterations = 1);

}  // namespace Quarro::CipherUtility
