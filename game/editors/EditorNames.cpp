#include "game/editors/EditorNames.h"

#include "game/content/objects/ConfigurableSceneObject.h"
#include "game/content/records/FileNames.h"
#include "game/content/records/LevelMeta.h"

#include <cctype>

namespace Quarro {

using Corvane::SDK::Localization::TranslationManager;

static std::string SplitWords(std::string_view name) {
    auto isUpper = [&](std::size_t i) { return std::isupper(static_cast<unsigned char>(name[i])) != 0; };
    std::string words;
    for (std::size_t i = 0; i < name.size(); ++i) {
        const bool canBeginWord = i > 0 && isUpper(i) && name[i - 1] != ' ';
        if (canBeginWord && (!isUpper(i - 1) || (i + 1 < name.size() && !isUpper(i + 1)))) words += ' ';
        words += name[i];
    }
    return words;
}

std::string ReadableName(std::string_view name) {
    const std::size_t digitsStart = name.find_last_not_of("0123456789") + 1;
    std::string key = "editor.word.";
    for (const char c : name.substr(0, digitsStart)) {
        if (std::isalpha(static_cast<unsigned char>(c))) key += static_cast<char>(std::tolower(c));
    }
    const std::string* word = TranslationManager::TryGetTranslation(key);
    const std::string text = word ? *word : SplitWords(name.substr(0, digitsStart));
    return digitsStart < name.size() ? text + " " + std::string(name.substr(digitsStart)) : text;
}

static std::string NameOf(const std::string& key, const PlaceableItem& item) {
    const std::string fileName = FileNames::AssetName(&item);
    if (key.empty()) return ReadableName(fileName);
    // Numbered items, such as the pieces of the portal's ring, share a translated name. Add the file name,
    // which has the number. It comes first because long names are cut off.
    const bool isNumbered = !fileName.empty() && std::isdigit(static_cast<unsigned char>(fileName.back()));
    const std::string prefix = isNumbered ? ReadableName(fileName) + ": " : "";
    if (const std::string* name = TranslationManager::TryGetTranslation(key)) return prefix + *name;
    // The two halves of a key such as "Hint: Jump" are translated separately.
    const std::size_t colon = key.find(": ");
    return prefix + ReadableName(key.substr(0, colon)) +
           (colon == key.npos ? "" : ": " + ReadableName(key.substr(colon + 2)));
}

std::string DisplayName(const PlaceableItem& item) { return NameOf(item.TranslationKey, item); }

std::string DisplayName(const ConfigurableSceneObject& object) {
    return NameOf(object.ToEditorString(), object.Placeable());
}

std::string SaveDateText(const LevelMeta& level) {
    return level.Updated == DateTime() ? "" : level.Updated.ToLocal().Format("yyyy-MM-dd HH:mm");
}

std::string DistinguishingText(const LevelMeta& level, const std::vector<LevelMeta>& allLevels) {
    const std::string date = SaveDateText(level);
    bool isUnique = true, hasUniqueDate = !date.empty();
    for (const LevelMeta& other : allLevels) {
        if (other.Id == level.Id || other.Label != level.Label) continue;
        isUnique = false;
        if (SaveDateText(other) == date) hasUniqueDate = false;
    }
    if (isUnique) return "";
    return hasUniqueDate ? date : level.Id.substr(0, 8);
}

}  // namespace Quarro
