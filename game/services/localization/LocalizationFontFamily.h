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

// Which fonts take the place of the one that labels are made with. An asset in assets/fonts/families.
class LocalizationFontFamily {
public:
    static void Describe(Description<LocalizationFontFamily>& fields);

    // Null if the family has none, and then no label belongs to it.
    const std::shared_ptr<LocalizationFont>& KeyFont() const { return _keyFont; }
    const std::vector<LanguageFontPair>& Table() const { return _fontTable; }
    // The key font for a language that is not in the table.
    const std::shared_ptr<LocalizationFont>& operator[](TranslationLanguage language) const;
    // The one that uses this font; the key font if none does.
    const LocalizationFont& Using(const std::shared_ptr<const Font>& font) const;

private:
    std::shared_ptr<LocalizationFont> _keyFont;
    std::vector<LanguageFontPair> _fontTable;
};

}  // namespace Corvane::SDK::Localization
