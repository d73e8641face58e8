/*
 * Draws a boost button from its BoostData as locked, run out with a crystal price, or owned with a
 * count. Each update switches all three containers, so none stays visible from the state before.
 */
#include "game/economy/shop/BoostInfoButton.h"

#include "engine/scene/RegisterComponent.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/UiLabel.h"
#include "game/app/values/CurrencyEnum.h"
#include "game/economy/FormulaDatabase.h"
#include "game/economy/TextExtensions.h"

namespace Quarro {

REGISTER_COMPONENT(BoostInfoButton);

void BoostInfoButton::Describe(Description<BoostInfoButton>& fields) {
    fields.Include<BoostButton>()
        .Require("Count", &BoostInfoButton::_count)
        .Require("CountContainer", &BoostInfoButton::_countContainer)
        .Require("LockUi", &BoostInfoButton::_lockUi)
        .Require("BuyForCrystalsUi", &BoostInfoButton::_buyForCrystalsUi)
        .Require("Crystals", &BoostInfoButton::_crystals);
}

void BoostInfoButton::UpdateUiInternal(const BoostData& data) {
    // A locked boost with a count of 0 shows the lock and no price. An unlocked one shows the
    // price at 0, neither price nor number at 1, and the number from 2 up.
    bool hasRunOut = data.IsUnlocked() && data.Count() == 0;
    _lockUi->SetActive(!data.IsUnlocked());
    _buyForCrystalsUi->SetActive(hasRunOut);
    _countContainer->SetActive(data.IsUnlocked() && data.Count() > 1);
    _count->SetText(std::to_string(data.Count()));
    if (hasRunOut) {
        TextExtensions::SetCurrency(
            *_crystals, FormulaDatabase::Convert(data.GetSettings().Price(), CurrencyEnum::Crystal));
    }
}

}  // namespace Quarro
