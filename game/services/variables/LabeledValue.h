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
    // An empty label is not the same as none.
    std::optional<std::string> Label;

    // The form sent to analytics: "3", "0.5:B", "True:A".
    std::string ToString() const {
        std::string text = FormatArgument(Value).ToText();
        return Label && !Label->empty() ? text + ":" + *Label : text;
    }
    bool operator==(const LabeledValue&) const = default;
};

}  // namespace RemoteVariables
