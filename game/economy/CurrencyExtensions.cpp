/*
 * Builds the text for prices and balances from an inline icon and a number, with optional markup.
 * It also tells craft materials from other currencies.
 */
#include "game/economy/CurrencyExtensions.h"

#include "game/app/values/CurrencyEnum.h"
#include "game/content/items/CurrencyDatabase.h"
#include "game/services/localization/TextPalette.h"

namespace Quarro::CurrencyExtensions {

std::string ToText(const CurrencyAmount& amount, const Palette* palette) {
    std::string number = std::to_string(amount.Amount);
    // Styled before the icon is added, so the markup encloses the number alone.
    if (palette) number = palette->FormatFullString(number, TextMarkupExtensions::ToMarkup(amount.Currency));
    return CurrencyDatabase::Instance()->GetInlineSpriteTag(amount.Currency) + number;
}

std::string ToText(const CurrencyLimitedAmount& balance, const Palette* palette) {
    // The cast selects the overload above; without it, the function would call itself endlessly.
    // The limit stays unstyled.
    return ToText(static_cast<CurrencyAmount>(balance), palette) + "/" + std::to_string(balance.Limit);
}

std::string ToUnaffordableText(const CurrencyAmount& price, const Palette& palette) {
    // No palette is passed to `ToText`, so a single style covers both icon and number.
    return palette.FormatFullString(ToText(price), TextMarkupEnum::NotEnough);
}

bool IsCraftMaterial(CurrencyEnum currency) {
    return currency == CurrencyEnum::Metal || currency == CurrencyEnum::Wood ||
           currency == CurrencyEnum::Rope;
}

}  // namespace Quarro::CurrencyExtensions
