#pragma once

#include <concepts>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

namespace Engine {

// A JSON value with everything inside it. Members keep their order.
// The As... methods throw a `DataError` if the value is of a different kind.
class Json {
public:
    struct Member;
    using List = std::vector<Json>;
    using Object = std::vector<Member>;

    // Not inline: otherwise nearly every file would compile the variant's code for copying and destroying.
    Json();  // null
    Json(const Json& other);
    Json(Json&& other) noexcept;
    Json& operator=(const Json& other);
    Json& operator=(Json&& other) noexcept;
    ~Json();

    Json(std::same_as<bool> auto value);
    Json(long long value);
    Json(unsigned long long value);
    Json(std::signed_integral auto value) : Json(static_cast<long long>(value)) {}
    Json(std::unsigned_integral auto value) requires(!std::same_as<decltype(value), bool>)
        : Json(static_cast<unsigned long long>(value)) {}
    Json(float value);
    Json(double value);
    Json(std::string value);
    Json(std::string_view value);
    Json(const char* value);
    Json(List items);
    Json(Object members);

    // Syntax errors throw a `DataError` with the line number. Nesting deeper than 500 levels is an error,
    // too. Skips C++ comments.
    static Json Parse(std::string_view text);
    // Parses a whole file. Errors name the file. Unlike in `Parse`, a duplicate member name is an error.
    static Json Load(const std::string& path);

    // Returns the value as JSON text: without spaces, or with one member per line and `indentation` spaces
    // per level.
    std::string ToText(int indentation = 0) const;

    bool IsNull() const { return Holds<std::monostate>(); }
    bool IsText() const { return Holds<std::string>(); }
    bool IsList() const { return Holds<List>(); }
    bool IsObject() const { return Holds<Object>(); }
    bool IsNumber() const;
    // Whether this is a number written without a decimal point or exponent.
    bool IsInteger() const { return Holds<long long>() || Holds<unsigned long long>(); }
    // "null", "a number", "text" and so on, for messages.
    std::string_view KindName() const;

    bool AsBool() const;
    // Also accepts the texts "NaN", "Infinity" and "-Infinity", since JSON has no such numbers.
    double AsNumber() const;
    // Accepts whole numbers from `min` to `max`, even if written as 3.0.
    long long AsInt(long long min, long long max) const;
    unsigned long long AsUnsigned() const;
    const std::string& AsText() const&;
    const List& AsList() const&;
    const Object& AsObject() const&;
    // Returned by value from a temporary, so that a loop over `Json::Parse(text).AsList()` is safe.
    std::string AsText() && { return static_cast<const Json&>(*this).AsText(); }
    List AsList() && { return static_cast<const Json&>(*this).AsList(); }
    Object AsObject() && { return static_cast<const Json&>(*this).AsObject(); }

    // Returns null if there is no such member, or if this isn't an object.
    const Json* Find(std::string_view name) const;
    // Throws if there is no such member, or if this isn't an object.
    const Json& At(std::string_view name) const;

    // Returns the member, after adding it if it is missing. Null becomes an object. The reference is valid
    // until another member is added.
    Json& operator[](std::string_view name);
    // Adds a member at the end, without checking whether the name exists already.
    Json& Add(std::string_view name, Json value);
    // Adds an item to a list. Null becomes a list.
    Json& Add(Json item);

    // Calls the visitor with the value inside.
    decltype(auto) Visit(auto& visitor) const { return std::visit(visitor, _value); }

    bool operator==(const Json& other) const;

private:
    template <class T>
    bool Holds() const {
        return std::holds_alternative<T>(_value);
    }

    std::variant<std::monostate, bool, long long, unsigned long long, float, double, std::string, List,
                 Object>
        _value;
};

struct Json::Member {
    std::string Name;
    Json Value;
    bool operator==(const Member&) const = default;
};

}  // namespace Engine
