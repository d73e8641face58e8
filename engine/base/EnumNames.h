#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

namespace Engine {

// The names of an enum's values, in the order of declaration.
class EnumNames {
public:
    struct Entry {
        std::string_view Name;
        long long Value;
    };

    // `declaration` is the enum's list as written in the code: "None = 0, Gold, Key = 7".
    EnumNames(std::string_view declaration, const std::vector<long long>& values);

    const std::vector<Entry>& Entries() const { return _entries; }
    // Returns the first entry with that value or name, or null if there is none.
    const Entry* Find(long long value) const;
    const Entry* Find(std::string_view name) const;
    const Entry* FindIgnoringCase(std::string_view name) const;

private:
    std::vector<Entry> _entries;
};

// Only for `NAMED_ENUM`, which expands its list twice: as the enum, and as local variables of this type.
// These number themselves like the enum's values. `TakeValues` returns the numbers and clears them for the
// next enum.
class EnumCounter {
public:
    EnumCounter() : EnumCounter(Next) {}
    EnumCounter(long long value);
    // For `Alias = Gold`: a copy is one more value of the enum, with the same number.
    EnumCounter(const EnumCounter& other) : EnumCounter(other._value) {}
    operator long long() const { return _value; }

    static std::vector<long long> TakeValues();

private:
    static thread_local long long Next;
    static thread_local std::vector<long long> Values;
    long long _value;
};

// Declares an enum with names, at namespace level:
//     NAMED_ENUM(CurrencyEnum, None = 0, Gold = 1, Key = 7)
// There must be no comma after the last value.
#define NAMED_ENUM(Type, ...)                                     \
    enum class Type : int { __VA_ARGS__ };                        \
    inline const ::Engine::EnumNames& NamesOf(Type) {             \
        static const ::Engine::EnumNames names(#__VA_ARGS__, [] { \
            [[maybe_unused]] ::Engine::EnumCounter __VA_ARGS__;   \
            return ::Engine::EnumCounter::TakeValues();           \
        }());                                                     \
        return names;                                             \
    }

template <class E>
concept NamedEnum = std::is_enum_v<E> && requires(E value) {
    NamesOf(value);
};

// Returns the value's name, or its number if it has none.
std::string EnumText(const EnumNames& names, long long value);
template <NamedEnum E>
std::string EnumText(E value) {
    return EnumText(NamesOf(value), static_cast<long long>(value));
}

template <NamedEnum E>
std::optional<E> ParseEnum(std::string_view name) {
    const EnumNames::Entry* entry = NamesOf(E{}).Find(name);
    return entry ? std::optional(static_cast<E>(entry->Value)) : std::nullopt;
}

template <NamedEnum E>
std::optional<E> ParseEnumIgnoringCase(std::string_view name) {
    const EnumNames::Entry* entry = NamesOf(E{}).FindIgnoringCase(name);
    return entry ? std::optional(static_cast<E>(entry->Value)) : std::nullopt;
}

template <NamedEnum E>
const std::vector<E>& EnumValues() {
    static const std::vector<E> values = [] {
        std::vector<E> list;
        for (const EnumNames::Entry& entry : NamesOf(E{}).Entries())
            list.push_back(static_cast<E>(entry.Value));
        return list;
    }();
    return values;
}

}  // namespace Engine
