#pragma once

#include "engine/flow/Promise.h"
#include "game/app/storage/IAppValidationModel.h"

namespace Quarro {

// Whether saved data has been upgraded. Only `AppValidationManager` gets this class and can set it; all other
// code gets the interface.
class AppValidationModel : public IAppValidationModel {
public:
    ReadOnlyProperty<bool> IsValidated() const override { return _isValidated; }
    Task<void> ValidationPromise() const override { return WaitFor(_validated); }

    void SetValidated() {
        _isValidated.Set(true);
        _validated.Set();
    }

private:
    static Task<void> WaitFor(Promise<Unit> validated) { co_await validated; }

    Property<bool> _isValidated{false};
    Promise<Unit> _validated;
};

}  // namespace Quarro
