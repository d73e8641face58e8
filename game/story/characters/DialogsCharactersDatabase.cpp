/*
 * Holds the list of characters, checks it once it has been read and finds characters by id in the
 * shared instance.
 */
#include "game/story/characters/DialogsCharactersDatabase.h"

#include "engine/data/AssetType.h"
#include "game/story/ItemLists.h"

namespace Quarro {

REGISTER_ASSET(DialogsCharactersDatabase, "Databases/DialogsCharactersDatabase");

void DialogsCharactersDatabase::Describe(Description<DialogsCharactersDatabase>& fields) {
    fields.Add("Characters", &DialogsCharactersDatabase::Characters);
}

// FindById returns the first match, so a second character with the same id could never be found.
void DialogsCharactersDatabase::AfterRead(const Json&) { RequireUniqueIds(Characters); }

std::shared_ptr<const CharacterItem> DialogsCharactersDatabase::Get(CharacterEnum id) {
    std::shared_ptr<const CharacterItem> found = FindById(Instance()->Characters, id);
    if (!found) Log::Error("Character '" + EnumText(id) + "' not found");
    return found;
}

}  // namespace Quarro
