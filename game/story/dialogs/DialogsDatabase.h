#pragma once

#include "game/app/databases/DatabaseSingleton.h"
#include "game/story/dialogs/DialogItem.h"

namespace Quarro {

// All spoken dialogs, loaded from `_folder`. Letters are in the `MessengerDialogsDatabase`.
class DialogsDatabase : public Core::Databases::DatabaseSingleton<DialogsDatabase> {
public:
    static void Describe(Description<DialogsDatabase>& fields);

    // Logs an error and returns null if there is no such dialog.
    static std::shared_ptr<const DialogItem> Get(DialogIdEnum id);
    static bool Contains(DialogIdEnum id);

    std::vector<std::shared_ptr<const DialogItem>> Dialogs;

    void AfterRead(const Json& json);

private:
    std::string _folder;
};

}  // namespace Quarro
