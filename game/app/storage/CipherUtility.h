#pragma once

#include "game/Namespaces.h"

#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <vector>

// Locks a text with a pass phrase. The result is 32 random bytes that the key is derived with, 32 random
// bytes to start from, and the text in Rijndael blocks; it differs each time. Any thread may call. What
// cannot be deciphered throws; with a wrong pass phrase that is nearly always the case, but it may also give
// nonsense.
namespace Quarro::CipherUtility {

// Of the key and of a block.
inline constexpr int KeysizeBits = 256;

// As Base64.
std::string Encrypt(std::string_view plainText, std::string_view passPhrase, int derivationIterations = 1);
std::vector<std::uint8_t> EncryptBytes(std::string_view plainText, std::string_view passPhrase,
                                       int derivationIterations = 1);

std::string Decrypt(std::string_view cipherText, std::string_view passPhrase, int derivationIterations = 1);
std::string Decrypt(std::span<const std::uint8_t> cipherData, std::string_view passPhrase,
                    int derivationIterations = 1);

}  // namespace Quarro::CipherUtility
