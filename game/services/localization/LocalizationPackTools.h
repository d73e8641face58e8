#pragma once

#include "engine/data/AssetField.h"
#include "game/Namespaces.h"

#include <string>
#include <vector>

namespace Corvane::SDK::Localization {

enum class TranslationLanguage : int;

class LocalizationFontFamily;

// Settings of an external tool that removes unused characters from fonts. The game doesn't use them.
struct SymbolGeneratorSettings {
    struct LanguageSettings {
        static void Describe(Description<LanguageSettings>& fields);
        TranslationLanguage Language{};
        std::string IncludeSymbols;
        std::string ExcludeSymbols;
    };
    static void Describe(Description<SymbolGeneratorSettings>& fields);

    // Returns the symbols for all languages, followed by those for this one.
    std::string GetIncludedSymbolsForLanguage(TranslationLanguage language) const;
    std::string GetExcludedSymbolsForLanguage(TranslationLanguage language) const;

    AssetRef<LocalizationFontFamily> FontFamily;
    std::string IncludeSymbols;
    std::string ExcludeSymbols;
    std::vector<LanguageSettings> Languages;

private:
    const LanguageSettings* Find(TranslationLanguage language) const;
};

// Settings of an external tool that imports texts from an online spreadsheet. The game doesn't use them.
struct GoogleSheetLoaderSettings {
    static void Describe(Description<GoogleSheetLoaderSettings>& fields);
    std::string GooglePageId;
    int GoogleTabGID = 0;
    std::vector<TranslationLanguage> LanguagesToParse;
};

}  // namespace Corvane::SDK::Localization
