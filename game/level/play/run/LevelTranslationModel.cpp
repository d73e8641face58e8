/*
 * Picks the text to show as a level's name. A numbered name set at run time comes first, then the
 * translated name, then the label from the level's own record. The numbered names are kept in one
 * map under the level's id, which both overloads of `GetTranslation` read.
 */
#include "game/level/play/run/LevelTranslationModel.h"

#include "engine/base/Format.h"
#include "game/content/catalogs/ILevelCatalog.h"
#include "game/content/records/LevelMeta.h"
#include "game/services/localization/TranslationManager.h"

namespace Quarro {

using Corvane::SDK::Localization::TranslationManager;

void LevelTranslationModel::SetIndexedTranslation(const LevelMeta& meta, int index) {
    if (index <= 0) {
        _runtimeTranslations.erase(meta.Id);
        return;
    }
    // Without a translated pattern, the name is just the number: index 7 gives "7". The finished
    // text is stored, so a change of language shows only after the next call.
    const std::string* format = TranslationManager::TryGetTranslation("level.indexed");
    _runtimeTranslations[meta.Id] = Format(format ? *format : "{0}", index);
}

const std::string& LevelTranslationModel::GetTranslation(const std::string& levelId) const {
    // Static because the method returns a reference, which must stay valid after the call.
    static const std::string noTranslation;
    auto found = _runtimeTranslations.find(levelId);
    return found == _runtimeTranslations.end() ? noTranslation : found->second;
}

std::string LevelTranslationModel::GetTranslation(const LevelMeta& meta) const {
    const std::string& numberedName = GetTranslation(meta.Id);
    if (!numberedName.empty()) return numberedName;
    // Levels made by players have no translated names, so a missing one isn't logged.
    const std::shared_ptr<ILevelCatalog> catalog = meta.Catalog.lock();
    // A level whose catalog no longer exists counts as translated.
    const bool isTranslated = !catalog || !CanAddLevel(catalog->Options());
    const std::string* name =
        TranslationManager::TryGetTranslation(meta.TranslationKey(), true, isTranslated);
    return name ? *name : meta.EscapedLabel();
}

}  // namespace Quarro
