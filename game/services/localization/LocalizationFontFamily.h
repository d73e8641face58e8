#pragma once

#include "game/services/localization/LocalizationFont.h"

#include <memory>
#include <vector>

namespace Corvane::SDK::Localization {

enum class TranslationLanguage : int;

struct LanguageFontPair {
    static void Describe(Description<LanguageFontPair>& fields);
    TranslationLanguage Language{};
    std::shared_ptr<LocalizationFont> Font;
};

// The fonts that replace a label's original font, depending on the language. An asset in
// assets/fonts/families.
class LocalizationFontFamily {
public:
    static void Describe(Description<LocalizationFontFamily>& fields);

    // The original font of the labels that this family is for. A family without one is ignored.
    const std::shared_ptr<LocalizationFont>& KeyFont() const { return _keyFont; }
    const std::vector<LanguageFontPair>& Table() const { return _fontTable; }
    // Returns the font for this language, or the key font if the language isn't in the table.
    const std::shared_ptr<LocalizationFont>& operator[](TranslationLanguage language) const;
    // Returns the font in the table that uses this font asset; the key font if none does.
    const LocalizationFont& FindByFont(const std::shared_ptr<const Font>& font) const;

private:
    std::shared_ptr<LocalizationFont> _keyFont;
    std::vector<LanguageFontPair> _fontTable;
};

}  // namespace Corvane::SDK::Localization
