#include "game/economy/ui/CurrenciesPanel.h"

#include "engine/scene/RegisterComponent.h"
#include "game/economy/shop/IShop.h"
#include "game/economy/ui/CurrencyEntry.h"
#include "game/economy/ui/EnergyTimer.h"
#include "game/ui/buttons/AdvancedButtonBase.h"

namespace Quarro {

REGISTER_COMPONENT(CurrenciesPanel);

void CurrenciesPanel::Describe(Description<CurrenciesPanel>& fields) {
    fields.Add("Entries", &CurrenciesPanel::_entries)
        .Add("EnergyTimer", &CurrenciesPanel::_energyTimer)
        .Add("ShopButton", &CurrenciesPanel::_shopButton);
}

}  // namespace Quarro
