#pragma once

#include "engine/flow/Task.h"
#include "engine/ui/UiElement.h"
#include "game/economy/inventory/IWalletToolset.h"

namespace Engine {
class UiLabel;
}

namespace Quarro {

// Counts down to Pelko's next unit of energy. Hides itself while his energy is full.
class EnergyTimer : public ComponentOf<EnergyTimer, UiElement> {
public:
    static void Describe(Description<EnergyTimer>& fields);
    void Construct(IWalletToolsetProvider& wallet);

    void OnEnabled() override { _enabledPromise.Set(); }

private:
    Task<> Bind(Promise<IWalletToolset*> wallet);

    Ref<UiLabel> _text;
    // Set when the timer is first enabled. `Bind` waits for this, so that it doesn't show a timer that was
    // hidden from the start.
    Promise<Unit> _enabledPromise;
};

}  // namespace Quarro
