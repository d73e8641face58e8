/*
 * Applies the limits to names, offsets, parameters and positions. A name or an offset is corrected
 * and returned, while a parameter that reaches too far throws. Parameters are stored as texts, so
 * each one that holds an object is parsed and searched at every depth.
 */
#include "game/content/records/ContentLimits.h"

#include "engine/data/DataError.h"
#include "engine/data/Json.h"
#include "game/content/records/BasicObjectData.h"
#include "game/content/records/LevelMeta.h"

#include <algorithm>
#include <cmath>

namespace Quarro::ContentLimits {

namespace {

constexpr float MaxReach = LevelMeta::MaxSize;

// Whether all coordinates in a parameter's value are within reach. Areas, paths and points are all made of
// {"x":1.0,"y":2.0}, at different depths.
bool IsWithinReach(const Json& value) {
    if (value.IsList()) return std::ranges::all_of(value.AsList(), IsWithinReach);
    if (!value.IsObject()) return true;
    // An "x" or "y" that isn't a number is searched like any other member. In
    // {"a":[{"x":3,"y":-41}]}, the search goes through the list to -41 and fails, as 41 is more
    // than 40.
    return std::ranges::all_of(value.AsObject(), [](const Json::Member& member) {
        const bool isCoordinate = (member.Name == "x" || member.Name == "y") && member.Value.IsNumber();
        return isCoordinate ? std::abs(member.Value.AsNumber()) <= MaxReach : IsWithinReach(member.Value);
    });
}

}  // namespace

std::string ShortenName(std::string name) {
    auto startsCharacter = [](char byte) { return (static_cast<unsigned char>(byte) & 0xc0) != 0x80; };
    int characters = 0;
    // Only bytes that start a UTF-8 character are counted, and the search stops at the first byte
    // of character 41, so no character is cut in half. A shorter name gives `name.end()`, and
    // nothing is erased.
    const auto end = std::ranges::find_if(
        name, [&](char byte) { return startsCharacter(byte) && ++characters > MaxNameLength; });
    name.erase(end, name.end());
    return name;
}

Vector2 ClampToReach(Vector2 offset) {
    return {std::clamp(offset.X, -MaxReach, MaxReach), std::clamp(offset.Y, -MaxReach, MaxReach)};
}

void CheckPointDistances(const BasicObjectData& object) {
    if (!object.Parameters) return;
    for (const auto& [name, text] : *object.Parameters) {
        if (!text || !text->starts_with('{')) continue;
        Json value;
        try {
            value = Json::Parse(*text);
        } catch (const DataError&) {
            // The object will ignore this text and use its default.
        }
        if (!IsWithinReach(value)) throw DataError("\"" + name + "\" reaches further than any level");
    }
}

bool IsWithinMapLimits(Vector2 position) {
    // Cells count from 0, so 99 is the last position on a map of 100. NaN fails every comparison
    // and is outside.
    return position.X >= 0 && position.Y >= 0 && position.X <= MaxMapSize - 1 && position.Y <= MaxMapSize - 1;
}

}  // namespace Quarro::ContentLimits
