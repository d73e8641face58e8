#pragma once

#include "engine/data/FieldKind.h"

#include <initializer_list>

namespace Engine {

struct Bounds;
struct Color;
struct DateTime;
struct Guid;
struct Rect;
struct Vector2;
struct Vector2Int;
struct Vector3;
struct Vector3Int;
struct Vector4;
struct Version;

// The engine's small value types, written like {"x":1.5,"y":2.0}. Null reads as the type's default. A missing
// member is an error; unknown members are ignored. There are short forms for content written by hand: lists
// such as [1.5, 2], in which a `Vector3` may omit z, and colours as text, such as "#ffcc00" or "red" (see
// `ParseColor`).
#define ENGINE_VALUE_KIND(Type, name)                                    \
    template <>                                                          \
    struct FieldKind<Type> {                                             \
        static constexpr std::string_view Name = name;                   \
        static void Read(Type& value, const Json& json, FieldContext&);  \
        static void Write(const Type& value, Json& json, FieldContext&); \
    };

ENGINE_VALUE_KIND(Vector2, "vector2")
ENGINE_VALUE_KIND(Vector3, "vector3")
ENGINE_VALUE_KIND(Vector4, "vector4")
ENGINE_VALUE_KIND(Vector2Int, "vector2int")
ENGINE_VALUE_KIND(Vector3Int, "vector3int")
ENGINE_VALUE_KIND(Color, "color")
ENGINE_VALUE_KIND(Rect, "rect")
ENGINE_VALUE_KIND(Bounds, "bounds")
// {"Major":1,"Minor":4,"Build":1,"Revision":-1}, where -1 stands for a missing part.
ENGINE_VALUE_KIND(Version, "version")
// `DateTime` and `Guid` are written as text. Null is an error.
ENGINE_VALUE_KIND(DateTime, "date")
ENGINE_VALUE_KIND(Guid, "guid")

}  // namespace Engine
