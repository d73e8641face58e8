#pragma once

#include "engine/data/DataError.h"
#include "engine/data/FieldKind.h"

#include <vector>

namespace Engine {

// For code that must preserve data from a later version: reading with this context collects the members that
// have no field.
struct UnknownMembers : FieldContext {
    std::vector<const Json*> Members;
};

// Thrown for a name that its enum doesn't have.
class UnknownNameError : public DataError {
public:
    using DataError::DataError;
};

}  // namespace Engine
