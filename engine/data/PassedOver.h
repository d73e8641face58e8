#pragma once

#include "engine/data/DataError.h"
#include "engine/data/FieldKind.h"

#include <vector>

namespace Engine {

// For who writes back what a later version has written. Read with this context, it finds here the members
// that no field was there for.
struct PassedOver : FieldContext {
    std::vector<const Json*> Members;
};

// A name that its enum doesn't have.
class UnknownNameError : public DataError {
public:
    using DataError::DataError;
};

}  // namespace Engine
