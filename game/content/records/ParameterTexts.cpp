/*
 * Looks up parameter texts by name and converts them from and to a JSON object, keeping their
 * order and any repeated names.
 */
#include "game/content/records/ParameterTexts.h"

#include "engine/data/ListKinds.h"

#include <algorithm>

namespace Quarro {

const std::string* ParameterTexts::Find(std::string_view name) const {
    // If a file has the same name twice, use the later entry.
    auto found = std::find_if(_entries.rbegin(), _entries.rend(),
                              [&](const Entry& entry) { return entry.first == name; });
    // The last entry decides even if it has no text: after "a" with "1" and then "a" with null,
    // the result is null, not "1".
    return found != _entries.rend() && found->second ? &*found->second : nullptr;
}

}  // namespace Quarro

namespace Engine {

using Quarro::ParameterTexts;
using Text = std::optional<std::string>;

void FieldKind<ParameterTexts>::Read(ParameterTexts& value, const Json& json, FieldContext& context) {
    // Clears what the value held, so that entries of an earlier read don't stay.
    value = {};
    ReadMembers(json, [&](const std::string& name, const Json& member) {
        Text text;
        FieldKind<Text>::Read(text, member, context);
        value.Add(name, std::move(text));
    });
}

void FieldKind<ParameterTexts>::Write(const ParameterTexts& value, Json& json, FieldContext& context) {
    // Set first, so that a value without entries is written as {}.
    json = Json::Object{};
    for (const auto& [name, text] : value) FieldKind<Text>::Write(text, json.Add(name, {}), context);
}

}  // namespace Engine
