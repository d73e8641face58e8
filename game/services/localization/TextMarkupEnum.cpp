/*
 * Translates currencies and characters into the markup kinds that highlight them in texts, with
 * `None` for values that have no kind of their own.
 */
#include "game/services/localization/TextMarkupEnum.h"

#include "game/app/values/CurrencyEnum.h"

namespace Quarro::TextMarkupExtensions {

TextMarkupEnum ToMarkup(CurrencyEnum currency) {
    switch (currency) {
        case CurrencyEnum::Energy:
            return TextMarkupEnum::Energy;
        case CurrencyEnum::Gold:
            return TextMarkupEnum::Gold;
        case CurrencyEnum::Crystal:
            return TextMarkupEnum::Crystal;
        case CurrencyEnum::Key:
            return TextMarkupEnum::Key;
        // These three share one markup: `Wood` and `Rope` both give `Material` (104), so the
        // currency can't be recovered from the result.
        case CurrencyEnum::Metal:
        case CurrencyEnum::Wood:
        case CurrencyEnum::Rope:
            return TextMarkupEnum::Material;
        // A currency added later ends up here and gets no highlighting until it has a case above.
        default:
            return TextMarkupEnum::None;
    }
}

TextMarkupEnum ToMarkup(CharacterEnum character) {
    switch (character) {
        case CharacterEnum::Pelko:
            return TextMarkupEnum::Pelko;
        case CharacterEnum::Aldwen:
            return TextMarkupEnum::Aldwen;
        default:
            return TextMarkupEnum::None;
    }
}

}  // namespace Quarro::TextMarkupExtensions
