#pragma once

#include <cstddef>
#include <cstdint>
#include <string_view>
#include <type_traits>

namespace Engine {

// A hash (FNV-1a) of everything added to it, in order. Its value is the same on all little-endian machines if
// the numbers have types of a fixed size, such as `std::uint32_t`. Not for secrets.
class Hash {
public:
    // Texts are joined without a separator: "a" and "bc" give the same hash as "ab" and "c".
    Hash& Add(std::string_view text) { return AddBytes(text.data(), text.size()); }
    // For numbers and enums. For a struct, add its fields.
    template <class T>
    requires(std::is_arithmetic_v<T> || std::is_enum_v<T>) Hash& Add(T value) {
        return AddBytes(&value, sizeof value);
    }

    std::uint64_t Value() const { return _value; }

private:
    Hash& AddBytes(const void* data, std::size_t size) {
        auto* bytes = static_cast<const unsigned char*>(data);
        for (std::size_t i = 0; i < size; ++i) _value = (_value ^ bytes[i]) * 0x100000001b3;
        return *this;
    }

    std::uint64_t _value = 0xcbf29ce484222325;
};

}  // namespace Engine
