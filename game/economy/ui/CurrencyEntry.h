#pragma once

#include "engine/flow/Task.h"
#include "engine/ui/UiElement.h"
#include "game/economy/inventory/IWalletToolset.h"

namespace Engine {
class UiLabel;
}

namespace Quarro {

// How much the player has of a currency. One that no window speaks of hides itself: energy, and what things
// are made of.
class CurrencyEntry : public ComponentOf<CurrencyEntry, UiElement> {
public:
    static void Describe(Description<CurrencyEntry>& fields);
    void Construct(IWalletToolsetProvider& wallet);

private:
    Task<> Bind(Promise<IWalletToolset*> wallet);

    CurrencyEnum _currency{};
    // "12/30" in place of "12".
    bool _displayLimit = false;
    Ref<UiLabel> _text;
};

}  // namespace Quarro
