/*
 * Pairs the names in an enum's declaration with their numbers, and looks them up either way.
 * `NAMED_ENUM` creates an `EnumCounter` for each value, whose constructor appends its number to a
 * list kept per thread. `TakeValues` hands over that list, and the `EnumNames` constructor walks
 * through the declaration's text alongside it.
 */
#include "engine/base/EnumNames.h"

#include <algorithm>
#include <cctype>
#include <utility>

namespace Engine {

namespace {

bool IsNameCharacter(char c) { return std::isalnum(static_cast<unsigned char>(c)) || c == '_'; }

bool EqualsIgnoringCase(std::string_view a, std::string_view b) {
    return std::equal(a.begin(), a.end(), b.begin(), b.end(),
                      [](unsigned char x, unsigned char y) { return std::tolower(x) == std::tolower(y); });
}

}  // namespace

EnumNames::EnumNames(std::string_view declaration, const std::vector<long long>& values) {
    std::size_t start = 0;
    // The values set how many names are read, so the text must hold a name for each of them.
    for (long long value : values) {
        while (!IsNameCharacter(declaration[start])) ++start;
        std::size_t end = start;
        while (end < declaration.size() && IsNameCharacter(declaration[end])) ++end;
        // The names point into the declaration, which must therefore outlive this object.
        // `NAMED_ENUM` passes a string literal.
        _entries.push_back({declaration.substr(start, end - start), value});
        // A value may be an expression with commas of its own: "A = Mask(1, 2)".
        for (int depth = 0; end < declaration.size() && (depth > 0 || declaration[end] != ','); ++end)
            depth += (declaration[end] == '(') - (declaration[end] == ')');
        start = end;
    }
}

const EnumNames::Entry* EnumNames::Find(long long value) const {
    auto found = std::ranges::find(_entries, value, &Entry::Value);
    return found == _entries.end() ? nullptr : &*found;
}

const EnumNames::Entry* EnumNames::Find(std::string_view name) const {
    auto found = std::ranges::find(_entries, name, &Entry::Name);
    return found == _entries.end() ? nullptr : &*found;
}

const EnumNames::Entry* EnumNames::FindIgnoringCase(std::string_view name) const {
    auto found =
        std::ranges::find_if(_entries, [&](const Entry& e) { return EqualsIgnoringCase(e.Name, name); });
    return found == _entries.end() ? nullptr : &*found;
}

thread_local long long EnumCounter::Next = 0;
thread_local std::vector<long long> EnumCounter::Values;

EnumCounter::EnumCounter(long long value) : _value(value) {
    // Counts on from the last number as an enum does: "None = 0, Gold, Key = 7, Chest" gives 0, 1,
    // 7 and 8.
    Next = value + 1;
    Values.push_back(value);
}

std::vector<long long> EnumCounter::TakeValues() {
    // Without this, the next enum would start counting where this one ended.
    Next = 0;
    return std::exchange(Values, {});
}

std::string EnumText(const EnumNames& names, long long value) {
    const EnumNames::Entry* entry = names.Find(value);
    return entry ? std::string(entry->Name) : std::to_string(value);
}

}  // namespace Engine
