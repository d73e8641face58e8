#include "engine/animation/AnimatorKey.h"

#include <deque>
#include <map>

namespace Engine {

namespace {

struct Table {
    // A deque, because `Ids` refers to the names, which must not move.
    std::deque<std::string> Names{""};
    std::map<std::string_view, int> Ids{{"", 0}};
};

Table& SharedTable() {
    static Table* table = new Table;
    return *table;
}

}  // namespace

AnimatorKey::AnimatorKey(std::string_view name) {
    Table& table = SharedTable();
    auto found = table.Ids.find(name);
    if (found == table.Ids.end()) {
        int id = static_cast<int>(table.Names.size());
        found = table.Ids.emplace(table.Names.emplace_back(name), id).first;
    }
    _id = found->second;
}

const std::string& AnimatorKey::Name() const { return SharedTable().Names[static_cast<std::size_t>(_id)]; }

}  // namespace Engine
