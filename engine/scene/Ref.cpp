#include "engine/scene/Ref.h"

#include <string>
#include <vector>

namespace Engine {

EmptyRefError::EmptyRefError(const void* address, std::string_view typeName)
    : std::logic_error("it refers to no " + std::string(typeName.substr(typeName.rfind(':') + 1))),
      Reference(address) {}

namespace {

// The lower half of an id is the index of a slot in the table below; the upper half is how many times that
// slot has been used. Slot 0 is never used, as id 0 is null.
struct Slot {
    Referable* Object = nullptr;
    std::uint32_t Uses = 0;
};

struct Table {
    std::vector<Slot> Slots{1};
    std::vector<std::uint32_t> Free;
};

// Never destroyed: objects may outlive other statics.
Table& SlotTable() {
    static Table* table = new Table;
    return *table;
}

}  // namespace

Referable::Referable() {
    Table& table = SlotTable();
    if (table.Free.empty()) {
        table.Free.push_back(static_cast<std::uint32_t>(table.Slots.size()));
        table.Slots.emplace_back();
    }
    std::uint32_t slot = table.Free.back();
    table.Free.pop_back();
    table.Slots[slot].Object = this;
    _id = static_cast<std::uint64_t>(++table.Slots[slot].Uses) << 32 | slot;
}

Referable::~Referable() { EndReferences(); }

Referable* Referable::Find(std::uint64_t id) {
    const Slot& slot = SlotTable().Slots[static_cast<std::uint32_t>(id)];
    return slot.Uses == id >> 32 ? slot.Object : nullptr;
}

void Referable::EndReferences() {
    Table& table = SlotTable();
    std::uint32_t index = static_cast<std::uint32_t>(_id);
    Slot& slot = table.Slots[index];
    if (slot.Object != this || slot.Uses != _id >> 32) return;
    slot.Object = nullptr;
    // A slot is never reused once its count has reached the maximum.
    if (slot.Uses != UINT32_MAX) table.Free.push_back(index);
}

}  // namespace Engine
