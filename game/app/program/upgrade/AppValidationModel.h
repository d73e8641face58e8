#pragma once

#include "engine/flow/Promise.h"
#include "game/app/storage/IAppValidationModel.h"

namespace Quarro {

// Whether the upgrade steps have run, successfully or not. Only `AppValidationManager` gets this class and
// can set it; all other code gets the interface.
class AppValidationModel : public IAppValidationModel {
public:
    ReadOnlyProperty<bool> IsValidated() const override { return _isValidated; }
    Task<void> ValidationPromise() const override { return WaitFor(_validation); }

    void SetValidated() {
        _isValidated.Set(true);
        _validation.Set();
    }

private:
    static Task<void> WaitFor(Promise<Unit> validation) { co_await validation; }

    Property<bool> _isValidated{false};
    Promise<Unit> _validation;
};

}  // namespace Quarro
