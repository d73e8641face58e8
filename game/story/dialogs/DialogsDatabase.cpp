#include "game/story/dialogs/DialogsDatabase.h"

#include "engine/data/AssetType.h"

#include <algorithm>

namespace Quarro {

REGISTER_ASSET(DialogsDatabase, "Databases/DialogsDatabase");

void DialogsDatabase::Describe(Description<DialogsDatabase>& fields) {
    fields.Add("Dialogs", &DialogsDatabase::Dialogs);
}

bool DialogsDatabase::Contains(DialogIdEnum id) {
    std::shared_ptr<const DialogsDatabase> database = Instance();
    return std::ranges::find(database->Dialogs, id) != database->Dialogs.end();
}

}  // namespace Quarro
