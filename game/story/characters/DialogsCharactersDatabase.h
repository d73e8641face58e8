#pragma once

#include "game/app/databases/DatabaseSingleton.h"
#include "game/story/characters/CharacterItem.h"

namespace Quarro {

// All who speak.
class DialogsCharactersDatabase : public Core::Databases::DatabaseSingleton<DialogsCharactersDatabase> {
public:
    static void Describe(Description<DialogsCharactersDatabase>& fields);

    // Null, and a line in the log, if there is nobody of that name.
    static std::shared_ptr<const CharacterItem> Get(CharacterEnum id);

    std::vector<std::shared_ptr<const CharacterItem>> Characters;

    void AfterRead(const Json& json);
};

}  // namespace Quarro
