#pragma once

#include "engine/base/EnumNames.h"
#include "engine/data/Json.h"

#include <concepts>
#include <limits>
#include <string>
#include <string_view>
#include <type_traits>

namespace Engine {

class TypeDescription;

// Passed along while fields are read, written and copied. If a `FieldKind` needs more than this, such as a
// table to resolve references, derive a context that has it. The `FieldKind` then casts to that type with
// `As`.
struct FieldContext {
    FieldContext() = default;
    explicit FieldContext(bool isStrict) : IsStrict(isStrict) {}
    virtual ~FieldContext() = default;

    // For content written by people. Unknown members, null in place of an object, and required fields that
    // aren't set are errors.
    bool IsStrict = false;

    // The context must really be a `Derived`: this isn't checked.
    template <class Derived>
    Derived& As() {
        return static_cast<Derived&>(*this);
    }
};

// How a type of field is read, written and copied. To support a new type, specialise this with
//     static constexpr std::string_view Name = "curve";               for editors and messages
//     static void Read(Curve& value, const Json& json, FieldContext& context);
//     static void Write(const Curve& value, Json& json, FieldContext& context);
//     static void Copy(Curve& to, const Curve& from, FieldContext& context);    only if `=` won't do
template <class T>
struct FieldKind;

// A `FieldKind` with its type erased.
struct AnyFieldKind {
    std::string_view Name;
    void (*Read)(void* value, const Json& json, FieldContext& context);
    void (*Write)(const void* value, Json& json, FieldContext& context);
    void (*Copy)(void* to, const void* from, FieldContext& context);
    const AnyFieldKind* Element = nullptr;         // of lists, maps and optional values
    const TypeDescription& (*Fields)() = nullptr;  // of described types
    const EnumNames& (*Choices)() = nullptr;       // of enums
};

template <class T>
concept HasOwnCopy = requires(T& to, const T& from, FieldContext& context) {
    FieldKind<T>::Copy(to, from, context);
};

template <class T>
void CopyValue(T& to, const T& from, FieldContext& context) {
    if constexpr (HasOwnCopy<T>)
        FieldKind<T>::Copy(to, from, context);
    else
        to = from;
}

template <class T>
constexpr AnyFieldKind MakeAnyFieldKind();

template <class T>
inline constexpr AnyFieldKind KindOf = MakeAnyFieldKind<T>();

template <class T>
constexpr AnyFieldKind MakeAnyFieldKind() {
    using Kind = FieldKind<T>;
    AnyFieldKind kind{
        Kind::Name,
        [](void* value, const Json& json, FieldContext& c) { Kind::Read(*static_cast<T*>(value), json, c); },
        [](const void* value, Json& json, FieldContext& c) {
            Kind::Write(*static_cast<const T*>(value), json, c);
        },
        [](void* to, const void* from, FieldContext& c) {
            CopyValue(*static_cast<T*>(to), *static_cast<const T*>(from), c);
        }};
    if constexpr (requires { typename Kind::Element; }) kind.Element = &KindOf<typename Kind::Element>;
    if constexpr (requires { Kind::Fields(); }) kind.Fields = &Kind::Fields;
    if constexpr (requires { Kind::Choices(); }) kind.Choices = &Kind::Choices;
    return kind;
}

template <>
struct FieldKind<bool> {
    static constexpr std::string_view Name = "bool";
    static void Read(bool& value, const Json& json, FieldContext&) { value = json.AsBool(); }
    static void Write(bool value, Json& json, FieldContext&) { json = value; }
};

template <std::integral T>
struct FieldKind<T> {
    static constexpr std::string_view Name = "int";
    static void Read(T& value, const Json& json, FieldContext&) {
        if constexpr (std::same_as<T, unsigned long> || std::same_as<T, unsigned long long>)
            value = static_cast<T>(json.AsUnsigned());
        else
            value = static_cast<T>(json.AsInt(std::numeric_limits<T>::min(), std::numeric_limits<T>::max()));
    }
    static void Write(T value, Json& json, FieldContext&) { json = value; }
};

template <std::floating_point T>
struct FieldKind<T> {
    static constexpr std::string_view Name = "float";
    static void Read(T& value, const Json& json, FieldContext&) { value = static_cast<T>(json.AsNumber()); }
    static void Write(T value, Json& json, FieldContext&) { json = value; }
};

// Null reads as empty text.
template <>
struct FieldKind<std::string> {
    static constexpr std::string_view Name = "text";
    static void Read(std::string& value, const Json& json, FieldContext&) {
        value = json.IsNull() ? std::string() : json.AsText();
    }
    static void Write(const std::string& value, Json& json, FieldContext&) { json = value; }
};

// Any JSON, unchanged.
template <>
struct FieldKind<Json> {
    static constexpr std::string_view Name = "json";
    static void Read(Json& value, const Json& json, FieldContext&) { value = json; }
    static void Write(const Json& value, Json& json, FieldContext&) { json = value; }
};

// Enums are read from a name, ignoring case, or from a number. They are written as numbers, so that a value
// can be renamed.
long long ReadEnum(const EnumNames& names, const Json& json);

template <NamedEnum E>
struct FieldKind<E> {
    static constexpr std::string_view Name = "choice";
    static const EnumNames& Choices() { return NamesOf(E{}); }
    static void Read(E& value, const Json& json, FieldContext&) {
        value = static_cast<E>(ReadEnum(Choices(), json));
    }
    static void Write(E value, Json& json, FieldContext&) { json = static_cast<long long>(value); }
};

}  // namespace Engine
