#pragma once

#include "game/content/items/DatabaseSingleton.h"
#include "game/story/dialogs/DialogIdEnum.h"

#include <vector>

namespace Quarro {

// Which dialogs there are. What is said in them is still to come.
class DialogsDatabase : public Core::Databases::DatabaseSingleton<DialogsDatabase> {
public:
    static void Describe(Description<DialogsDatabase>& fields);

    static bool Contains(DialogIdEnum id);

    std::vector<DialogIdEnum> Dialogs;
};

}  // namespace Quarro
