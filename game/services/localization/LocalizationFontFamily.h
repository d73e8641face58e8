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

// Which fonts replace the one that labels were created with. An asset in assets/fonts/families.
class LocalizationFontFamily {
public:
    static void Describe(Description<LocalizationFontFamily>& fields);

    // Null if the family has none; no label belongs to it then.
    const std::shared_ptr<LocalizationFont>& KeyFont() const { return _keyFont; }
    const std::vector<LanguageFontPair>& Table() const { return _fontTable; }
    // Returns the key font for a language that isn't in the table.
    const std::shared_ptr<LocalizationFont>& operator[](TranslationLanguage language) const;
    // Returns the entry that uses this font; the key font if none does.
    const LocalizationFont& Using(const std::shared_ptr<const Font>& font) const;

private:
    std::shared_ptr<LocalizationFont> _keyFont;
    std::vector<LanguageFontPair> _fontTable;
};

}  // namespace Corvane::SDK::Localization
