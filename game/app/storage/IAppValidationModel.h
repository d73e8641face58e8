#pragma once

#include "engine/flow/Property.h"
#include "engine/flow/Task.h"
#include "game/Namespaces.h"

namespace Quarro {

// Whether saved data have the form that this version of the app expects. Who reads them waits for it.
class IAppValidationModel {
public:
    virtual ~IAppValidationModel() = default;

    virtual ReadOnlyProperty<bool> IsValidated() const = 0;
    // `co_await model.ValidationPromise()` goes on once it is so, at once if it already is.
    virtual Task<void> ValidationPromise() const = 0;
};

}  // namespace Quarro
