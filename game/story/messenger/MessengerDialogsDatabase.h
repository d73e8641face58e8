#pragma once

#include "game/app/databases/DatabaseSingleton.h"
#include "game/story/messenger/MessengerDialogItem.h"

namespace Quarro {

// All letters, loaded from its folder.
class MessengerDialogsDatabase : public Core::Databases::DatabaseSingleton<MessengerDialogsDatabase> {
public:
    static void Describe(Description<MessengerDialogsDatabase>& fields);

    // Returns null if there are none with this id, and logs an error unless `silent`.
    static std::shared_ptr<const MessengerDialogItem> Get(DialogIdEnum id, bool silent);

    std::vector<std::shared_ptr<const MessengerDialogItem>> Dialogs;

    void AfterRead(const Json& json);

private:
    std::string _folder;
};

}  // namespace Quarro
