#pragma once

#include "engine/flow/Property.h"
#include "engine/flow/Task.h"
#include "game/Namespaces.h"

namespace Quarro {

// Whether saved data has the format that this version of the app expects. Wait for that before reading any.
class IAppValidationModel {
public:
    virtual ~IAppValidationModel() = default;

    virtual ReadOnlyProperty<bool> IsValidated() const = 0;
    // `co_await model.ValidationPromise()` continues once the data is valid, which may be at once.
    virtual Task<void> ValidationPromise() const = 0;
};

}  // namespace Quarro
