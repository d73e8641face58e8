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

// A value for one placeholder in a text. Null writes nothing.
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
    // `specifier` is a format for numbers or dates, such as "00", "0.0#", "#,##0" or "yyyy-MM-dd". "F1"
    // rounds to one decimal place, "N1" also separates thousands, and "D3" pads with zeros to three digits.
    std::string ToText(std::string_view specifier = {}) const;

private:
    std::variant<std::monostate, long long, float, double, std::string, DateTime> _value;
};

// Replaces the default formatting of arguments.
using ArgumentFormatter =
    std::function<std::string(const FormatArgument& argument, std::string_view specifier)>;

// Fills the placeholders in a text such as "{0:00}:{1}" with the arguments. The default formatting is the
// same in every locale. "{{" writes a brace. A placeholder without a matching argument stays as it is, since
// translators make mistakes.
std::string FillPlaceholders(std::string_view text, std::initializer_list<FormatArgument> arguments,
                             const ArgumentFormatter& formatter = {});

template <class... Arguments>
std::string Format(std::string_view text, const Arguments&... arguments) {
    return FillPlaceholders(text, {FormatArgument(arguments)...});
}

// Numbers for people to read, with up to 7 significant digits for a float and 15 for a double.
std::string NumberText(float value);
std::string NumberText(double value);

}  // namespace Engine
