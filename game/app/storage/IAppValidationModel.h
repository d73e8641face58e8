#pragma once

#include "engine/flow/Property.h"
#include "engine/flow/Task.h"
#include "game/Namespaces.h"

namespace Quarro {

// Whether the upgrade steps for saved data have run, successfully or not. Wait for that before reading data
// that a step may change.
class IAppValidationModel {
public:
    virtual ~IAppValidationModel() = default;

    virtual ReadOnlyProperty<bool> IsValidated() const = 0;
    // `co_await model.ValidationPromise()` waits until the steps have run.
    virtual Task<void> ValidationPromise() const = 0;
};

}  // namespace Quarro
