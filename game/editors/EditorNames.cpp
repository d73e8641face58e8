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
        const bool canBegin = i > 0 && isUpper(i) && name[i - 1] != ' ';
        if (canBegin && (!isUpper(i - 1) || (i + 1 < name.size() && !isUpper(i + 1)))) words += ' ';
        words += name[i];
    }
    return words;
}

std::string EditorWord(std::string_view name) {
    const std::size_t digits = name.find_last_not_of("0123456789") + 1;
    std::string key = "editor.word.";
    for (const char c : name.substr(0, digits)) {
        if (std::isalpha(static_cast<unsigned char>(c))) key += static_cast<char>(std::tolower(c));
    }
    const std::string* word = TranslationManager::TryGetTranslation(key);
    const std::string text = word ? *word : SplitWords(name.substr(0, digits));
    return digits < name.size() ? text + " " + std::string(name.substr(digits)) : text;
}

static std::string NameOf(const std::string& key, const PlaceableItem& item) {
    const std::string file = FileNames::OfAsset(&item);
    if (key.empty()) return EditorWord(file);
    // The pieces of the portal's ring all have the same name, so add their file names, which are numbered.
    // The file name comes first because long names are cut off.
    const bool isPart = !file.empty() && std::isdigit(static_cast<unsigned char>(file.back()));
    const std::string part = isPart ? EditorWord(file) + ": " : "";
    if (const std::string* name = TranslationManager::TryGetTranslation(key)) return part + *name;
    // Both halves of keys such as "Hint: Jump" are translated separately.
    const std::size_t colon = key.find(": ");
    return part + EditorWord(key.substr(0, colon)) +
           (colon == key.npos ? "" : ": " + EditorWord(key.substr(colon + 2)));
}

std::string EditorName(const PlaceableItem& item) { return NameOf(item.TranslationKey, item); }

std::string EditorName(const ConfigurableSceneObject& object) {
    return NameOf(object.ToEditorString(), object.Placeable());
}

std::string EditorDate(const LevelMeta& level) {
    return level.Updated == DateTime() ? "" : level.Updated.ToLocal().Format("yyyy-MM-dd HH:mm");
}

std::string DistinguishingText(const LevelMeta& level, const std::vector<LevelMeta>& all) {
    const std::string date = EditorDate(level);
    bool isUnique = true, hasUniqueDate = !date.empty();
    for (const LevelMeta& other : all) {
        if (other.Id == level.Id || other.Label != level.Label) continue;
        isUnique = false;
        if (EditorDate(other) == date) hasUniqueDate = false;
    }
    if (isUnique) return "";
    return hasUniqueDate ? date : level.Id.substr(0, 8);
}

}  // namespace Quarro
