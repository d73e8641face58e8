/*
 * Declares helpers that write a currency amount or a balance into a label, with shortcuts for gold
 * and crystals.
 */
#pragma once

#include "game/economy/CurrencyExtensions.h"

namespace Engine {
class UiLabel;
}

// Shows amounts in labels, formatted by `CurrencyExtensions::ToText`.
namespace Quarro::TextExtensions {

using CurrencyExtensions::Palette;

// `palette` is optional in all four functions and is handed on as it is, even when null.
void SetCurrency(UiLabel& label, const CurrencyAmount& amount, const Palette* palette = nullptr);
void SetCurrency(UiLabel& label, const CurrencyLimitedAmount& balance, const Palette* palette = nullptr);
void SetGold(UiLabel& label, int amount, const Palette* palette = nullptr);
void SetCrystal(UiLabel& label, int amount, const Palette* palette = nullptr);

}  // namespace Quarro::TextExtensions
