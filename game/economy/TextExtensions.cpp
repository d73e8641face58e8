/*
 * Turns amounts into text and puts it into labels. `SetGold` and `SetCrystal` wrap the bare number
 * in a `CurrencyAmount` and go through `SetCurrency`, so they look the same as other amounts.
 */
#include "game/economy/TextExtensions.h"

#include "engine/ui/UiLabel.h"

namespace Quarro::TextExtensions {

void SetCurrency(UiLabel& label, const CurrencyAmount& amount, const Palette* palette) {
    label.SetText(CurrencyExtensions::ToText(amount, palette));
}
void SetCurrency(UiLabel& label, const CurrencyLimitedAmount& balance, const Palette* palette) {
    label.SetText(CurrencyExtensions::ToText(balance, palette));
}
void SetGold(UiLabel& label, int amount, const Palette* palette) {
    SetCurrency(label, CurrencyAmount::Gold(amount), palette);
}
void SetCrystal(UiLabel& label, int amount, const Palette* palette) {
    SetCurrency(label, CurrencyAmount::Crystal(amount), palette);
}

}  // namespace Quarro::TextExtensions
