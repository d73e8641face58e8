#pragma once

#include "engine/data/FieldKind.h"
#include "game/Namespaces.h"

#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace Quarro {

// What a later version has written into a record and this one knows nothing of: fields, and entries of maps
// whose name is none of ours. It goes back to its place whenever the record is written, until that version
// runs again.
class LaterEntries {
public:
    // Hands over the rest of the record. What `take` throws else comes through.
    static LaterEntries Read(Json record, const std::function<void(const Json&, FieldContext&&)>& take);

    void AddTo(Json& record) const;

private:
    // From the outermost on, the members that lead to it. An item of a list is told by its first one, which
    // is its id in all records.
    using Path = std::vector<Json::Member>;
    struct Entry {
        Path Way;
        Json::Member Member;
    };

    // By its place as errors name it. False if it lies in no map.
    bool TakeOut(Json& object, std::string_view place, Path way = {});
    void Copy(const Json& json, const std::vector<const Json*>& members, Path way = {});

    std::vector<Entry> _entries;
};

}  // namespace Quarro
