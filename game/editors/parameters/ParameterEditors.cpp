/*
 * Builds the error messages for parameters that an editor can't handle, with class names shortened
 * for reading.
 */
#include "game/editors/parameters/ParameterEditors.h"

#include "engine/base/ClassName.h"
#include "engine/base/Log.h"

namespace Quarro {

namespace {
// Also handles a name without a namespace: `rfind` then returns `npos`, and adding 1 wraps to 0,
// which keeps the whole name.
std::string_view StripNamespaces(std::string_view name) { return name.substr(name.rfind(':') + 1); }

std::string JoinNames(const std::vector<std::string_view>& names) {
    std::string joined;
    for (std::size_t i = 0; i < names.size(); ++i) {
        // Two names give "A and B", three give "A, B and C".
        if (i > 0) joined += i + 1 == names.size() ? " and " : ", ";
        joined += StripNamespaces(names[i]);
    }
    return joined;
}
}  // namespace

void LogInvalidType(const ObjectParameter& parameter, std::string_view editor,
                    const std::vector<std::string_view>& acceptedTypes) {
    // `typeid` on the reference yields the parameter's actual class, not `ObjectParameter`.
    Log::Error("Parameter " + parameter.Name + " has incompatible type " +
               std::string(StripNamespaces(ClassName(typeid(parameter)))) + "! " +
               std::string(StripNamespaces(editor)) + " only accepts parameters of type " +
               JoinNames(acceptedTypes) + "!");
}

void LogInvalidConstraints(const ObjectParameter& parameter) {
    std::string text;
    if (parameter.Constraints) {
        for (const auto& [name, value] : parameter.Constraints->Values()) {
            text += (text.empty() ? "" : ", ") + name + ": " + value;
        }
    }
    Log::Error("Unable to config editor for parameter " + parameter.Name + ". Invalid constraints:\n" + text);
}

}  // namespace Quarro
