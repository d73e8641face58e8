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
    struct Entry {
        // The objects that lead to it, from the outermost on.
        std::vector<std::string> Path;
        std::string Name;
        Json Value;
    };

    // By its place as errors name it. False if it lies in no map.
    bool TakeOut(Json& object, std::string_view place, std::vector<std::string> path = {});
    void Copy(const Json& object, const std::vector<const Json*>& members,
              std::vector<std::string> path = {});

    std::vector<Entry> _entries;
};

}  // namespace Quarro
