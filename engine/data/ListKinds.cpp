/*
 * Holds the parts of the list kinds that don't depend on a type. The loops pass each element to a
 * callback, along with an untyped `reader`. If the callback throws, they add the item's index or
 * the member's name and rethrow, so nested loops build the path from the inside out.
 */
#include "engine/data/ListKinds.h"

#include "engine/data/DataError.h"

#include <charconv>

namespace Engine {

void ForEachItem(const Json& json, void* reader, void (*read)(void*, const Json&)) {
    if (json.IsNull()) return;
    std::size_t index = 0;
    for (const Json& item : json.AsList()) {
        try {
            read(reader, item);
        } catch (DataError& error) {
            error.PrependItem(index);
            throw;
        }
        index++;
    }
}

void ForEachMember(const Json& json, void* reader, void (*read)(void*, const std::string&, const Json&)) {
    if (json.IsNull()) return;
    for (const Json::Member& member : json.AsObject()) {
        try {
            read(reader, member.Name, member.Value);
        } catch (DataError& error) {
            error.PrependField(member.Name);
            throw;
        }
    }
}

void CheckCount(std::size_t found, std::size_t expected) {
    if (found != expected)
        throw DataError("expected " + std::to_string(expected) + " items, found " + std::to_string(found));
}

// Only a text that is entirely a `long long` becomes a number: "12" does, "12a" doesn't.
Json NumberOrText(const std::string& text) {
    long long number = 0;
    const char* end = text.data() + text.size();
    auto [stop, error] = std::from_chars(text.data(), end, number);
    return error == std::errc() && stop == end && !text.empty() ? Json(number) : Json(text);
}

}  // namespace Engine
