/*
 * Stores texts in two levels, first by language and then by key, and answers lookups from them.
 * `Translate` returns a pointer into the stored texts, while the dictionary for one language is a
 * copy that the caller may change. `Reset` swaps in a whole new set and stamps the time.
 */
#include "game/services/localization/LocalizationPack.h"

#include "engine/data/AssetType.h"
#include "engine/data/Describe.h"
#include "game/services/localization/TranslationLanguage.h"

namespace Corvane::SDK::Localization {

REGISTER_ASSET(LocalizationPack, "texts");

void LocalizationPack::Describe(Description<LocalizationPack>& fields) {
    fields.Add("Priority", &LocalizationPack::_packPriority)
        .Add("ModifyDate", &LocalizationPack::_modifyDate)
        .Add("Translations", &LocalizationPack::_translations)
        .Add("GeneratorSettings", &LocalizationPack::_generatorSettings)
        .Add("LoaderSettings", &LocalizationPack::_loaderSettings);
}

// The result points into `_translations`, so it must not be kept across a `Reset`.
const std::string* LocalizationPack::Translate(TranslationLanguage language, const std::string& key) const {
    auto texts = _translations.find(language);
    if (texts == _translations.end()) return nullptr;
    auto text = texts->second.find(key);
    return text == texts->second.end() ? nullptr : &text->second;
}

std::vector<TranslationLanguage> LocalizationPack::GetLanguages() const {
    std::vector<TranslationLanguage> languages;
    // The map is sorted, so languages come out in ascending order of their enum values, including
    // any whose text list is empty.
    for (const auto& [language, texts] : _translations) languages.push_back(language);
    return languages;
}

LocalizationPack::Texts LocalizationPack::GetTranslationsDictionary(TranslationLanguage language,
                                                                    bool stripSystemKeys) const {
    auto found = _translations.find(language);
    if (found == _translations.end()) return {};
    Texts texts = found->second;
    // Removes keys from the copy only. A language with the keys "_language" and "play" yields just
    // "play" here, while `GetEntryCount` still gives 2.
    if (stripSystemKeys) std::erase_if(texts, [](const auto& entry) { return IsSystemKey(entry.first); });
    return texts;
}

int LocalizationPack::GetEntryCount(TranslationLanguage language) const {
    return static_cast<int>(_translations.at(language).size());
}

void LocalizationPack::Reset(TextsByLanguage translations) {
    // `ModifyDate` reads these ticks as local time, so the clock used here must be local too.
    _modifyDate = DateTime::Now().Ticks;
    _translations = std::move(translations);
}

}  // namespace Corvane::SDK::Localization
