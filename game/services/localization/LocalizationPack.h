#pragma once

#include "engine/base/DateTime.h"
#include "engine/data/Description.h"
#include "game/Namespaces.h"
#include "game/services/localization/LocalizationPackTools.h"

#include <map>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

namespace Corvane::SDK::Localization {

enum class TranslationLanguage : int;

// Texts by language and key: a file in assets/texts.
class LocalizationPack {
public:
    using Texts = std::unordered_map<std::string, std::string>;
    using TextsByLanguage = std::map<TranslationLanguage, Texts>;

    static constexpr std::string_view SystemLanguageKey = "_language";
    // Whether the key stands for the language's own name, such as "English", and not for a text of the game.
    static bool IsSystemKey(std::string_view key) { return key == SystemLanguageKey; }

    static void Describe(Description<LocalizationPack>& fields);

    // Packs with a higher priority are searched first.
    int Priority() const { return _packPriority; }
    DateTime ModifyDate() const { return {_modifyDate, DateKind::Local}; }
    const SymbolGeneratorSettings& GeneratorSettings() const { return _generatorSettings; }
    const GoogleSheetLoaderSettings& LoaderSettings() const { return _loaderSettings; }

    // Null if the pack doesn't have the text.
    const std::string* Translate(TranslationLanguage language, const std::string& key) const;
    std::vector<TranslationLanguage> GetLanguages() const;
    const TextsByLanguage& GetTranslationsDictionary() const { return _translations; }
    Texts GetTranslationsDictionary(TranslationLanguage language, bool stripSystemKeys = true) const;
    // Throws `std::out_of_range` if the pack has nothing in that language.
    int GetEntryCount(TranslationLanguage language) const;
    // Replaces all texts and sets `ModifyDate` to the current time.
    void Reset(TextsByLanguage translations);

private:
    int _packPriority = 0;
    // Local time, in ticks of 100 ns.
    long long _modifyDate = 0;
    TextsByLanguage _translations;
    SymbolGeneratorSettings _generatorSettings;
    GoogleSheetLoaderSettings _loaderSettings;
};

}  // namespace Corvane::SDK::Localization
