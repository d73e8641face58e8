#pragma once

#include "engine/ui/UiElement.h"
#include "game/Namespaces.h"

namespace Quarro {

class AdvancedButtonBase;
class CurrencyEntry;
class EnergyTimer;
class IShop;

// Groups the player's balances, but does nothing itself: each entry follows the wallet on its own, and the
// shop button isn't connected to anything.
class CurrenciesPanel : public ComponentOf<CurrenciesPanel, UiElement> {
public:
    static void Describe(Description<CurrenciesPanel>& fields);
    void Construct(IShop&) {}

private:
    std::vector<Ref<CurrencyEntry>> _entries;
    Ref<EnergyTimer> _energyTimer;
    Ref<AdvancedButtonBase> _shopButton;
};

}  // namespace Quarro
