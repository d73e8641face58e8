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

    void OnEnabled() override { _enabled.Set(); }

private:
    Task<> Bind(Promise<IWalletToolset*> wallet);

    Ref<UiLabel> _text;
    // Set when the timer is first enabled. `Bind` waits for this, or it would show a timer that a window
    // keeps hidden.
    Promise<Unit> _enabled;
};

}  // namespace Quarro
