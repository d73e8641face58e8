#pragma once

#include "game/app/values/CurrencyLimitedAmount.h"

#include <string>

namespace Quarro {

namespace Utils::TextFormatting {
class TextPalette;
}

// Formats amounts for the player: the currency's icon, then the number. With a palette, the number gets the
// currency's style.
namespace CurrencyExtensions {

using Palette = Utils::TextFormatting::TextPalette;

std::string ToText(const CurrencyAmount& amount, const Palette* palette = nullptr);
// Writes the limit, too: "3/20".
std::string ToText(const CurrencyLimitedAmount& balance, const Palette* palette = nullptr);
// Formats a price that the player can't pay, in the palette's style for that.
std::string ToUnaffordableText(const CurrencyAmount& price, const Palette& palette);

bool IsCraftMaterial(CurrencyEnum currency);

}  // namespace CurrencyExtensions

}  // namespace Quarro
