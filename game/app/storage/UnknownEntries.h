#pragma once

#include "engine/data/FieldKind.h"
#include "game/Namespaces.h"

#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace Quarro {

// The parts of a record that a newer version of the game has written and this one doesn't know: new fields,
// and entries for new enum values, such as the balance of a new currency. They are put back whenever the
// record is written, so that the newer version finds them when it runs again.
class UnknownEntries {
public:
    // Passes the record to `parse`, and keeps the fields that `parse` doesn't know. If `parse` fails at the
    // name of an unknown enum value, moves that entry from the record to the result and calls `parse` again.
    // Other exceptions propagate.
    static UnknownEntries Read(Json record, const std::function<void(const Json&, FieldContext&&)>& parse);

    void AddTo(Json& record) const;

private:
    // The members that lead to an entry, outermost first. A list item is identified by its first member,
    // which should therefore be its id.
    using Path = std::vector<Json::Member>;
    struct Entry {
        Path Parents;
        Json::Member Member;
    };

    // Moves the entry at `path`, such as "Currencies.Stage3_Star", from `object` to `_entries`. Returns false
    // if there is no such entry.
    bool TakeOut(Json& object, std::string_view path, Path parents = {});
    // Finds `members` inside `json`, at any depth, and copies them to `_entries`.
    void Copy(const Json& json, const std::vector<const Json*>& members, Path parents = {});

    std::vector<Entry> _entries;
};

}  // namespace Quarro
