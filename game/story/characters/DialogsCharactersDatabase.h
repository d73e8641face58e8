#pragma once

#include "game/app/databases/DatabaseSingleton.h"
#include "game/story/characters/CharacterItem.h"

namespace Quarro {

// All characters who speak in dialogs.
class DialogsCharactersDatabase : public Core::Databases::DatabaseSingleton<DialogsCharactersDatabase> {
public:
    static void Describe(Description<DialogsCharactersDatabase>& fields);

    // Logs an error and returns null if there is no such character.
    static std::shared_ptr<const CharacterItem> Get(CharacterEnum id);

    std::vector<std::shared_ptr<const CharacterItem>> Characters;

    void AfterRead(const Json& json);
};

}  // namespace Quarro
