/*
 * Finds a placed object's parameters by name, and turns them into a JSON object and back without
 * reordering them.
 */
#include "game/content/records/StoredParameters.h"

#include "engine/data/ListKinds.h"

#include <algorithm>

namespace Quarro {

const std::string* StoredParameters::Find(std::string_view name) const {
    // If a file has the same name twice, use the later entry.
    auto found = std::find_if(_entries.rbegin(), _entries.rend(),
                              [&](const Entry& entry) { return entry.first == name; });
    // The pointer leads into the entry itself, so a later `Add` can make it invalid when the
    // vector grows. A last entry without text gives null, even if an earlier one of that name has
    // a text.
    return found != _entries.rend() && found->second ? &*found->second : nullptr;
}

}  // namespace Quarro

namespace Engine {

using Quarro::StoredParameters;
using Text = std::optional<std::string>;

void FieldKind<StoredParameters>::Read(StoredParameters& value, const Json& json, FieldContext& context) {
    // `Add` only appends, so old entries would otherwise stay in front of the new ones.
    value = {};
    ReadMembers(json, [&](const std::string& name, const Json& member) {
        Text text;
        FieldKind<Text>::Read(text, member, context);
        value.Add(name, std::move(text));
    });
}

void FieldKind<StoredParameters>::Write(const StoredParameters& value, Json& json, FieldContext& context) {
    json = Json::Object{};
    // An entry without text is written too, so its name isn't lost.
    for (const auto& [name, text] : value) FieldKind<Text>::Write(text, json.Add(name, {}), context);
}

}  // namespace Engine
