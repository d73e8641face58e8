/*
 * Loads every dialog of a folder after the database's own fields are read, since `_folder` must be
 * known by then. `Get` and `Contains` search the same list, but only `Get` logs a miss, so
 * `Contains` suits ids that may be missing.
 */
#include "game/story/dialogs/DialogsDatabase.h"

#include "engine/data/AssetType.h"
#include "game/story/ItemLists.h"

namespace Quarro {

REGISTER_ASSET(DialogsDatabase, "Databases/DialogsDatabase");

void DialogsDatabase::Describe(Description<DialogsDatabase>& fields) {
    fields.Require("Folder", &DialogsDatabase::_folder);
}

void DialogsDatabase::AfterRead(const Json&) { Dialogs = LoadFolder<DialogItem>(_folder); }

std::shared_ptr<const DialogItem> DialogsDatabase::Get(DialogIdEnum id) {
    std::shared_ptr<const DialogItem> found = FindById(Instance()->Dialogs, id);
    if (!found) Log::Error("Dialog '" + EnumText(id) + "' not found (Pure)");
    return found;
}

bool DialogsDatabase::Contains(DialogIdEnum id) { return FindById(Instance()->Dialogs, id) != nullptr; }

}  // namespace Quarro
