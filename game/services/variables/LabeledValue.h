#pragma once

#include "engine/base/Format.h"
#include "game/Namespaces.h"

#include <optional>
#include <string>

namespace RemoteVariables {

// A variable's value, and the variant of an A/B test that it belongs to, if any.
template <class T>
struct LabeledValue {
    T Value{};
    // `==` distinguishes an empty label from none; `ToString` doesn't.
    std::optional<std::string> Label;

    // The form sent to analytics: "3", "0.5:B", "True:A".
    std::string ToString() const {
        std::string text = FormatArgument(Value).ToText();
        return Label && !Label->empty() ? text + ":" + *Label : text;
    }
    bool operator==(const LabeledValue&) const = default;
};

}  // namespace RemoteVariables
