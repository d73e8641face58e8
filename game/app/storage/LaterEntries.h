#pragma once

#include "engine/data/FieldKind.h"
#include "game/Namespaces.h"

#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace Quarro {

// The parts of a record that a later version has written and this one doesn't know: fields, and entries of
// maps with unknown names. They are put back whenever the record is written, until that version runs again.
class LaterEntries {
public:
    // Passes the rest of the record to `take`. Exceptions of `take` propagate, except for unknown names in
    // maps.
    static LaterEntries Read(Json record, const std::function<void(const Json&, FieldContext&&)>& take);

    void AddTo(Json& record) const;

private:
    // The members that lead to an entry, outermost first. A list item is identified by its first member,
    // which is its id in all records.
    using Path = std::vector<Json::Member>;
    struct Entry {
        Path Parents;
        Json::Member Member;
    };

    // Moves the entry at `place`, a path as in error messages, from `object` to `_entries`. False if there is
    // none.
    bool TakeOut(Json& object, std::string_view place, Path parents = {});
    void Copy(const Json& json, const std::vector<const Json*>& members, Path parents = {});

    std::vector<Entry> _entries;
};

}  // namespace Quarro
