#pragma once

#include "engine/data/FieldKind.h"
#include "game/Namespaces.h"

namespace Quarro {

// Sides, as flags that can be combined.
NAMED_ENUM(DirectionEnum, None = 0, Left = 1, Right = 2, Down = 4, Up = 8, All = 15)

constexpr DirectionEnum operator|(DirectionEnum a, DirectionEnum b) {
    return static_cast<DirectionEnum>(static_cast<int>(a) | static_cast<int>(b));
}
constexpr DirectionEnum operator&(DirectionEnum a, DirectionEnum b) {
    return static_cast<DirectionEnum>(static_cast<int>(a) & static_cast<int>(b));
}

// Whether `direction` includes all of `sides`.
constexpr bool Contains(DirectionEnum direction, DirectionEnum sides) { return (direction & sides) == sides; }

// Returns only the horizontal side of `direction`: right if it includes both, none if it includes neither.
constexpr DirectionEnum ToSideMoveDirection(DirectionEnum direction) {
    if (Contains(direction, DirectionEnum::Right)) return DirectionEnum::Right;
    return direction & DirectionEnum::Left;
}

}  // namespace Quarro

namespace Engine {

// Reads the name of a side, a list of names, or the number of the combined flags. Always writes the number.
template <>
struct FieldKind<Quarro::DirectionEnum> {
    static constexpr std::string_view Name = "directions";
    static const EnumNames& Choices() { return NamesOf(Quarro::DirectionEnum()); }
    static void Read(Quarro::DirectionEnum& value, const Json& json, FieldContext& context);
    static void Write(Quarro::DirectionEnum value, Json& json, FieldContext&) {
        json = static_cast<long long>(value);
    }
};

}  // namespace Engine
