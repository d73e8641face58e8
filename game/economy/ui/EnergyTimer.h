#pragma once

#include "engine/flow/Task.h"
#include "engine/ui/UiElement.h"
#include "game/economy/inventory/IWalletToolset.h"

namespace Engine {
class UiLabel;
}

namespace Quarro {

// Counts the time until Pelko has one more unit of energy. Hides itself while he has all.
class EnergyTimer : public ComponentOf<EnergyTimer, UiElement> {
public:
    static void Describe(Description<EnergyTimer>& fields);
    void Construct(IWalletToolsetProvider& wallet);

    void OnEnabled() override { _enabled.Set(); }

private:
    Task<> Bind(Promise<IWalletToolset*> wallet);

    Ref<UiLabel> _text;
    // It has been seen once. Whoever waits for that later goes on at once.
    Promise<Unit> _enabled;
};

}  // namespace Quarro
