#pragma once

#include "engine/ui/UiElement.h"
#include "game/Namespaces.h"

namespace Quarro {

class AdvancedButtonBase;
class CurrencyEntry;
class EnergyTimer;
class IShop;

// The player's balances, side by side. Each entry updates itself from the wallet. The shop button does
// nothing.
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
