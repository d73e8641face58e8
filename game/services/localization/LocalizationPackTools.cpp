/*
 * Describes the settings of the font and spreadsheet tools to the asset system, and combines
 * symbol lists for a language. Each combined list starts with the shared symbols and adds those of
 * the language's entry, which `Find` looks up. A language without an entry gets the shared symbols
 * alone.
 */
#include "game/services/localization/LocalizationPackTools.h"

#include "game/services/localization/TranslationLanguage.h"

#include <algorithm>

namespace Corvane::SDK::Localization {

void SymbolGeneratorSettings::LanguageSettings::Describe(Description<LanguageSettings>& fields) {
    fields.Add("Language", &LanguageSettings::Language)
        .Add("IncludeSymbols", &LanguageSettings::IncludeSymbols)
        .Add("ExcludeSymbols", &LanguageSettings::ExcludeSymbols);
}

void SymbolGeneratorSettings::Describe(Description<SymbolGeneratorSettings>& fields) {
    fields.Add("FontFamily", &SymbolGeneratorSettings::FontFamily)
        .Add("IncludeSymbols", &SymbolGeneratorSettings::IncludeSymbols)
        .Add("ExcludeSymbols", &SymbolGeneratorSettings::ExcludeSymbols)
        .Add("Languages", &SymbolGeneratorSettings::Languages);
}

const SymbolGeneratorSettings::LanguageSettings* SymbolGeneratorSettings::Find(
    TranslationLanguage language) const {
    // If a language is listed twice, only its first entry counts.
    auto found = std::ranges::find(Languages, language, &LanguageSettings::Language);
    // Turns the iterator into a plain pointer into `Languages`, which is valid only while that
    // vector stays unchanged.
    return found == Languages.end() ? nullptr : &*found;
}

std::string SymbolGeneratorSettings::GetIncludedSymbolsForLanguage(TranslationLanguage language) const {
    const LanguageSettings* languageSettings = Find(language);
    // With "ab" shared and "bc" for the language, the result is "abbc": the strings are simply
    // joined, and repeated symbols stay.
    return languageSettings ? IncludeSymbols + languageSettings->IncludeSymbols : IncludeSymbols;
}

std::string SymbolGeneratorSettings::GetExcludedSymbolsForLanguage(TranslationLanguage language) const {
    const LanguageSettings* languageSettings = Find(language);
    // Excluded symbols are joined separately and aren't subtracted from the included ones, so a
    // caller has to apply both lists.
    return languageSettings ? ExcludeSymbols + languageSettings->ExcludeSymbols : ExcludeSymbols;
}

void GoogleSheetLoaderSettings::Describe(Description<GoogleSheetLoaderSettings>& fields) {
    fields.Add("GooglePageId", &GoogleSheetLoaderSettings::GooglePageId)
        .Add("GoogleTabGID", &GoogleSheetLoaderSettings::GoogleTabGID)
        .Add("LanguagesToParse", &GoogleSheetLoaderSettings::LanguagesToParse);
}

}  // namespace Corvane::SDK::Localization
