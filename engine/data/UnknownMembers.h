#pragma once

#include "engine/data/DataError.h"
#include "engine/data/FieldKind.h"

#include <vector>

namespace Engine {

// Reading with this context collects the JSON members that have no field, so that data from a later version
// of the game can be preserved. The pointers are valid as long as the JSON that was read.
struct UnknownMembersContext : FieldContext {
    std::vector<const Json*> Members;
};

// Thrown if the enum being read has no value with the given name.
class UnknownEnumValueError : public DataError {
public:
    using DataError::DataError;
};

}  // namespace Engine
