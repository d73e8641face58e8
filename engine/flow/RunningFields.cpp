/*
 * Narrows the fields reported during construction to those within one object's bytes, as offsets
 * from its start.
 */
#include "engine/flow/RunningFields.h"

#include <functional>

namespace Engine {

std::vector<RunningField> RunningFields::FindInside(void* object, std::size_t size) const {
    char* begin = static_cast<char*>(object);
    std::vector<RunningField> fields;
    for (const auto& [field, end] : _reportedFields) {
        // Separately allocated objects may have reported fields too, and only `std::less`
        // guarantees an order between unrelated pointers.
        bool isInside = !std::less<>()(field, begin) && std::less<>()(field, begin + size);
        if (isInside) fields.push_back({static_cast<std::size_t>(field - begin), end});
    }
    return fields;
}

}  // namespace Engine
