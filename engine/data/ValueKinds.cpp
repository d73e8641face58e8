/*
 * Reads and writes small value types such as vectors, rectangles, versions, dates and colours.
 * Types made of parts share `ReadParts` and `WriteParts`, which are driven by a table of JSON
 * names and member pointers, while dates and identifiers are parsed from text. Colours accept
 * either form. Reading assigns the result only at the end, so a failure leaves the old value as it
 * was.
 */
#include "engine/data/ValueKinds.h"

#include "engine/base/Bounds.h"
#include "engine/base/Color.h"
#include "engine/base/ColorText.h"
#include "engine/base/DateTime.h"
#include "engine/base/Guid.h"
#include "engine/base/Rect.h"
#include "engine/base/Vector2Int.h"
#include "engine/base/Vector3.h"
#include "engine/base/Vector3Int.h"
#include "engine/base/Vector4.h"
#include "engine/base/Version.h"
#include "engine/data/DataError.h"
#include "engine/data/ListKinds.h"

namespace Engine {

namespace {

// One row of a type's table: a member's name in the JSON, and where to find it in the object.
template <class Type, class Part>
struct NamedPart {
    std::string_view Name;
    Part Type::*Value;
};

// Accepts a list of the parts in table order, an object with every part by name, or null, which
// gives a default `Type{}`. Other members of an object are ignored, as only the names in the table
// are looked up.
template <class Type, class Part>
void ReadParts(Type& value, const Json& json, std::initializer_list<NamedPart<Type, Part>> parts) {
    Type result{};
    FieldContext context;
    if (json.IsList()) {
        // A `Vector3` may be given as two numbers: [1,2] sets X to 1 and Y to 2, and Z keeps its
        // default.
        bool lacksZ = std::is_same_v<Type, Vector3> && json.AsList().size() == 2;
        // The loop below advances `part` once for each item, so a list longer than the table would
        // run past its end.
        if (!lacksZ) CheckCount(json.AsList().size(), parts.size());
        auto part = parts.begin();
        ReadItems(json,
                  [&](const Json& item) { FieldKind<Part>::Read(result.*(part++)->Value, item, context); });
    } else if (!json.IsNull()) {
        for (const auto& part : parts) {
            const Json& member = json.At(part.Name);
            try {
                FieldKind<Part>::Read(result.*part.Value, member, context);
            } catch (DataError& error) {
                // Each level adds its own name as the error passes outwards: a bad "y" in the
                // centre of a `Bounds` gets "y" first, then "center". Catching by reference lets
                // `throw` pass on the same, extended error.
                error.PrependField(part.Name);
                throw;
            }
        }
    }
    value = result;
}

// Always writes the form with names, even if the value was read from a list.
template <class Type, class Part>
void WriteParts(const Type& value, Json& json, std::initializer_list<NamedPart<Type, Part>> parts) {
    FieldContext context;
    for (const auto& part : parts)
        FieldKind<Part>::Write(value.*part.Value, json.Add(part.Name, {}), context);
}

}  // namespace

// The table is taken as `__VA_ARGS__` because braces don't protect its commas from the
// preprocessor, which would split it into many arguments.
#define DEFINE_VALUE_KIND(Type, Part, ...)                                      \
    void FieldKind<Type>::Read(Type& value, const Json& json, FieldContext&) {  \
        ReadParts<Type, Part>(value, json, __VA_ARGS__);                        \
    }                                                                           \
    void FieldKind<Type>::Write(const Type& value, Json& json, FieldContext&) { \
        WriteParts<Type, Part>(value, json, __VA_ARGS__);                       \
    }

// The order of the rows is part of the data format, as lists are read by position: [1,2,3,4] is a
// `Rect` with x 1, y 2, width 3 and height 4.
DEFINE_VALUE_KIND(Vector2, float, {{"x", &Vector2::X}, {"y", &Vector2::Y}})
DEFINE_VALUE_KIND(Vector3, float, {{"x", &Vector3::X}, {"y", &Vector3::Y}, {"z", &Vector3::Z}})
DEFINE_VALUE_KIND(Vector4, float,
                  {{"x", &Vector4::X}, {"y", &Vector4::Y}, {"z", &Vector4::Z}, {"w", &Vector4::W}})
DEFINE_VALUE_KIND(Vector2Int, int, {{"x", &Vector2Int::X}, {"y", &Vector2Int::Y}})
DEFINE_VALUE_KIND(Vector3Int, int, {{"x", &Vector3Int::X}, {"y", &Vector3Int::Y}, {"z", &Vector3Int::Z}})
DEFINE_VALUE_KIND(Rect, float,
                  {{"x", &Rect::X}, {"y", &Rect::Y}, {"width", &Rect::Width}, {"height", &Rect::Height}})
DEFINE_VALUE_KIND(Bounds, Vector3, {{"center", &Bounds::Center}, {"size", &Bounds::Size}})
DEFINE_VALUE_KIND(Version, int,
                  {{"Major", &Version::Major},
                   {"Minor", &Version::Minor},
                   {"Build", &Version::Build},
                   {"Revision", &Version::Revision}})

void FieldKind<DateTime>::Read(DateTime& value, const Json& json, FieldContext&) {
    std::optional<DateTime> date = DateTime::Parse(json.AsText());
    if (!date) throw DataError("\"" + json.AsText() + "\" isn't a date");
    value = *date;
}
void FieldKind<DateTime>::Write(const DateTime& value, Json& json, FieldContext&) { json = value.ToText(); }

void FieldKind<Guid>::Read(Guid& value, const Json& json, FieldContext&) {
    std::optional<Guid> guid = Guid::Parse(json.AsText());
    if (!guid) throw DataError("\"" + json.AsText() + "\" isn't an identifier");
    value = *guid;
}
void FieldKind<Guid>::Write(const Guid& value, Json& json, FieldContext&) { json = value.ToText(); }

// Alpha comes first, so the list [1,0.5,0,0] is an opaque dark red, not a colour with an alpha of
// 0.
#define COLOR_PARTS                                                              \
    {                                                                            \
        {"a", &Color::A}, {"r", &Color::R}, {"g", &Color::G}, { "b", &Color::B } \
    }

void FieldKind<Color>::Read(Color& value, const Json& json, FieldContext&) {
    // Anything but text is read as parts, so null gives a default `Color{}` instead of an error.
    if (!json.IsText()) return ReadParts<Color, float>(value, json, COLOR_PARTS);
    std::optional<Color> color = ParseColor(json.AsText());
    if (!color) throw DataError("\"" + json.AsText() + "\" isn't a colour");
    value = *color;
}

// A colour that was read from text is written back as its four numbers.
void FieldKind<Color>::Write(const Color& value, Json& json, FieldContext&) {
    WriteParts<Color, float>(value, json, COLOR_PARTS);
}

}  // namespace Engine
