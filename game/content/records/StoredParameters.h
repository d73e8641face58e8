#pragma once

#include "engine/data/FieldKind.h"
#include "game/Namespaces.h"

#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace Quarro {

// The parameters of a placed object as stored in a record: a text for each name, in the order in which the
// object wrote them.
class StoredParameters {
public:
    using Entry = std::pair<std::string, std::optional<std::string>>;

    // Null if there is no parameter of that name, or if it has no text.
    const std::string* Find(std::string_view name) const;
    // Adds an entry. If the name is already there, `Find` returns the new text.
    void Add(std::string name, std::optional<std::string> text) {
        _entries.emplace_back(std::move(name), std::move(text));
    }

    auto begin() const { return _entries.begin(); }
    auto end() const { return _entries.end(); }
    bool operator==(const StoredParameters&) const = default;

private:
    std::vector<Entry> _entries;
};

}  // namespace Quarro

template <>
struct Engine::FieldKind<Quarro::StoredParameters> {
    static constexpr std::string_view Name = "parameters";
    static void Read(Quarro::StoredParameters& value, const Json& json, FieldContext& context);
    static void Write(const Quarro::StoredParameters& value, Json& json, FieldContext& context);
};
