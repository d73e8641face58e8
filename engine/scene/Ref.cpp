#include "engine/scene/Ref.h"

#include <string>
#include <vector>

namespace Engine {

EmptyRef::EmptyRef(const void* ref, std::string_view type)
    : std::logic_error("it refers to no " + std::string(type.substr(type.rfind(':') + 1))), Reference(ref) {}

namespace {

// An id is a place in this table, and the number of times that place has been used. Place 0 stays free: id 0
// is null.
struct Place {
    Referable* Object = nullptr;
    std::uint32_t Uses = 0;
};

struct Table {
    std::vector<Place> Places{1};
    std::vector<std::uint32_t> Free;
};

// Never destroyed: objects may outlive other statics.
Table& Shared() {
    static Table* table = new Table;
    return *table;
}

}  // namespace

Referable::Referable() {
    Table& table = Shared();
    if (table.Free.empty()) {
        table.Free.push_back(static_cast<std::uint32_t>(table.Places.size()));
        table.Places.emplace_back();
    }
    std::uint32_t place = table.Free.back();
    table.Free.pop_back();
    table.Places[place].Object = this;
    _id = static_cast<std::uint64_t>(++table.Places[place].Uses) << 32 | place;
}

Referable::~Referable() { EndReferences(); }

Referable* Referable::Find(std::uint64_t id) {
    const Place& place = Shared().Places[static_cast<std::uint32_t>(id)];
    return place.Uses == id >> 32 ? place.Object : nullptr;
}

void Referable::EndReferences() {
    Table& table = Shared();
    std::uint32_t index = static_cast<std::uint32_t>(_id);
    Place& place = table.Places[index];
    if (place.Object != this || place.Uses != _id >> 32) return;
    place.Object = nullptr;
    // A place whose count is used up is never reused.
    if (place.Uses != UINT32_MAX) table.Free.push_back(index);
}

}  // namespace Engine
