#pragma once

#include "game/app/databases/DatabaseSingleton.h"
#include "game/story/messenger/MessengerDialogItem.h"

namespace Quarro {

// All dialogs of the messenger, in which friends write to Pelko. Loaded from `_folder`.
class MessengerDialogsDatabase : public Core::Databases::DatabaseSingleton<MessengerDialogsDatabase> {
public:
    static void Describe(Description<MessengerDialogsDatabase>& fields);

    // Returns the dialog with this id. If there is none, returns null, and logs an error unless `silent`.
    static std::shared_ptr<const MessengerDialogItem> Get(DialogIdEnum id, bool silent);

    std::vector<std::shared_ptr<const MessengerDialogItem>> Dialogs;

    void AfterRead(const Json& json);

private:
    std::string _folder;
};

}  // namespace Quarro
