/*
 * Finds a level's title: a numbered one set at run time wins over the translated name, which wins
 * over the plain label.
 */
#include "game/level/run/LevelTranslationModel.h"

#include "engine/base/Format.h"
#include "game/content/records/LevelMeta.h"
#include "game/services/localization/TranslationManager.h"

namespace Quarro {

using Corvane::SDK::Localization::TranslationManager;

void LevelTranslationModel::SetIndexedTranslation(const LevelMeta& meta, int index) {
    // Zero or less takes the number away again, so that the level goes back to its own name.
    if (index <= 0) {
        _runtimeTranslations.erase(meta.Id);
        return;
    }
    const std::string* format = TranslationManager::TryGetTranslation("level.indexed");
    // Without a translated pattern the title is the bare number, so index 7 gives "7".
    _runtimeTranslations[meta.Id] = Format(format ? *format : "{0}", index);
}

const std::string& LevelTranslationModel::GetTranslation(const std::string& levelId) const {
    // Static, because the function returns a reference that must outlive the call.
    static const std::string none;
    auto found = _runtimeTranslations.find(levelId);
    return found == _runtimeTranslations.end() ? none : found->second;
}

std::string LevelTranslationModel::GetTranslation(const LevelMeta& meta) const {
    const std::string& numbered = GetTranslation(meta.Id);
    if (!numbered.empty()) return numbered;
    const std::string* name = TranslationManager::TryGetTranslation(meta.TranslationKey(), true, true);
    return name ? *name : meta.Label;
}

}  // namespace Quarro
