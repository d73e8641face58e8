#include "engine/animation/AnimatorKey.h"

#include <deque>
#include <map>

namespace Engine {

namespace {

struct Table {
    // A deque, because `Numbers` refers to the names, which must not move.
    std::deque<std::string> Names{""};
    std::map<std::string_view, int> Numbers{{"", 0}};
};

Table& Shared() {
    static Table* table = new Table;
    return *table;
}

}  // namespace

AnimatorKey::AnimatorKey(std::string_view name) {
    Table& table = Shared();
    auto found = table.Numbers.find(name);
    if (found == table.Numbers.end()) {
        int number = static_cast<int>(table.Names.size());
        found = table.Numbers.emplace(table.Names.emplace_back(name), number).first;
    }
    _number = found->second;
}

const std::string& AnimatorKey::Name() const { return Shared().Names[static_cast<std::size_t>(_number)]; }

}  // namespace Engine
