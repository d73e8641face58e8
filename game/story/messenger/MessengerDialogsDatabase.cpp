/*
 * Loads the dialogs from the folder named in the database's asset and looks them up by id.
 */
#include "game/story/messenger/MessengerDialogsDatabase.h"

#include "engine/data/AssetType.h"
#include "game/story/ItemLists.h"

namespace Quarro {

REGISTER_ASSET(MessengerDialogsDatabase, "Databases/MessengerDialogsDatabase");

void MessengerDialogsDatabase::Describe(Description<MessengerDialogsDatabase>& fields) {
    fields.Require("Folder", &MessengerDialogsDatabase::_folder);
}

void MessengerDialogsDatabase::AfterRead(const Json&) { Dialogs = LoadFolder<MessengerDialogItem>(_folder); }

std::shared_ptr<const MessengerDialogItem> MessengerDialogsDatabase::Get(DialogIdEnum id, bool silent) {
    std::shared_ptr<const MessengerDialogItem> found = FindById(Instance()->Dialogs, id);
    // `silent` is for ids that may rightly have no dialog here, such as those of spoken dialogs in
    // the saved log.
    if (!found && !silent) Log::Error("Dialog '" + EnumText(id) + "' not found (Messenger)");
    return found;
}

}  // namespace Quarro
