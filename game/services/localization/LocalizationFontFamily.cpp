/*
 * Maps languages to fonts for labels that share one original font, and finds the way back from a
 * font asset to its entry. Both lookups scan the table in order, so the first match wins, and both
 * fall back to the key font.
 */
#include "game/services/localization/LocalizationFontFamily.h"

#include "engine/data/AssetType.h"
#include "game/services/localization/TranslationLanguage.h"

#include <algorithm>

namespace Corvane::SDK::Localization {

REGISTER_ASSET(LocalizationFontFamily, "fonts/families");

void LanguageFontPair::Describe(Description<LanguageFontPair>& fields) {
    fields.Add("Language", &LanguageFontPair::Language).Add("Font", &LanguageFontPair::Font);
}

void LocalizationFontFamily::Describe(Description<LocalizationFontFamily>& fields) {
    fields.Add("KeyFont", &LocalizationFontFamily::_keyFont)
        .Add("Table", &LocalizationFontFamily::_fontTable);
}

const std::shared_ptr<LocalizationFont>& LocalizationFontFamily::operator[](
    TranslationLanguage language) const {
    auto pair = std::ranges::find(_fontTable, language, &LanguageFontPair::Language);
    // The fallback is for a missing row only: a row with a null font returns that null.
    return pair == _fontTable.end() ? _keyFont : pair->Font;
}

const LocalizationFont& LocalizationFontFamily::FindByFont(const std::shared_ptr<const Font>& font) const {
    auto pair = std::ranges::find_if(_fontTable, [&](const LanguageFontPair& candidate) {
        // Assets are compared by pointer, so a font can be found by its asset only after its
        // `Load`.
        return candidate.Font && candidate.Font->FontAsset() == font;
    });
    // With no matching row the key font is dereferenced, so the family must have one.
    return pair == _fontTable.end() ? *_keyFont : *pair->Font;
}

}  // namespace Corvane::SDK::Localization
