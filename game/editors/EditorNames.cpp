#include "game/editors/EditorNames.h"

#include "game/content/objects/ConfigurableSceneObject.h"
#include "game/content/records/FileNames.h"
#include "game/services/localization/TranslationManager.h"

#include <cctype>

namespace Quarro {

std::string SplitWords(std::string_view name) {
    auto isUpper = [&](std::size_t i) { return std::isupper(static_cast<unsigned char>(name[i])) != 0; };
    std::string words;
    for (std::size_t i = 0; i < name.size(); ++i) {
        bool endsSmall = i > 0 && isUpper(i) && !isUpper(i - 1);
        bool beginsSmall = i > 0 && isUpper(i) && i + 1 < name.size() && !isUpper(i + 1);
        if (endsSmall || beginsSmall) words += ' ';
        words += name[i];
    }
    return words;
}

static std::string NameOf(const std::string& key, const PlaceableItem& item) {
    using Corvane::SDK::Localization::TranslationManager;
    if (key.empty()) return SplitWords(FileNames::OfAsset(&item));
    const std::string* name = TranslationManager::TryGetTranslation(key, true, false);
    // The parts of one thing share its name, and are told apart by the numbers of their files. These come
    // first: long names are cut.
    const std::string file = FileNames::OfAsset(&item);
    const std::size_t number = file.find_last_not_of("0123456789") + 1;
    return (number < file.size() ? "Part " + file.substr(number) + ": " : "") + (name ? *name : key);
}

std::string EditorName(const PlaceableItem& item) { return NameOf(item.TranslationKey, item); }

std::string EditorName(const ConfigurableSceneObject& object) {
    return NameOf(object.ToEditorString(), object.Placeable());
}

}  // namespace Quarro
