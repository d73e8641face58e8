#pragma once

#include "engine/base/DateTime.h"
#include "engine/base/EnumNames.h"

#include <concepts>
#include <functional>
#include <initializer_list>
#include <string>
#include <string_view>
#include <variant>

namespace Engine {

// One value for a hole in a text. A null text writes nothing.
class FormatArgument {
public:
    FormatArgument(std::nullptr_t) {}
    FormatArgument(std::same_as<bool> auto value) : _value(std::string(value ? "True" : "False")) {}
    FormatArgument(std::integral auto value) requires(!std::same_as<decltype(value), bool>)
        : _value(static_cast<long long>(value)) {}
    FormatArgument(float value) : _value(value) {}
    FormatArgument(double value) : _value(value) {}
    FormatArgument(std::string_view value) : _value(std::string(value)) {}
    FormatArgument(const std::string& value) : _value(value) {}
    FormatArgument(const char* value) : _value(std::string(value)) {}
    FormatArgument(const DateTime& value) : _value(value) {}
    FormatArgument(NamedEnum auto value) : _value(EnumText(value)) {}

    bool IsNull() const { return std::holds_alternative<std::monostate>(_value); }
    // With a number's or a date's own specifier: "00", "0.0#", "#,##0", "F1", "N0", "D3", "yyyy-MM-dd".
    std::string ToText(std::string_view specifier = {}) const;

private:
    std::variant<std::monostate, long long, float, double, std::string, DateTime> _value;
};

// Fills one hole in its own way.
using ArgumentFormatter =
    std::function<std::string(const FormatArgument& argument, std::string_view specifier)>;

// Fills the holes of "{0:00}:{1}" with the arguments, the same in every country. "{{" writes a brace. A hole
// that no argument fits stays as it is: texts come from translators too.
std::string FormatList(std::string_view text, std::initializer_list<FormatArgument> arguments,
                       const ArgumentFormatter& formatter = {});

template <class... Arguments>
std::string Format(std::string_view text, const Arguments&... arguments) {
    return FormatList(text, {FormatArgument(arguments)...});
}

// Numbers as people read them: at most 7 digits that count, or 15.
std::string NumberText(float value);
std::string NumberText(double value);

}  // namespace Engine
