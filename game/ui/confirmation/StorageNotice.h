#pragma once

#include "engine/flow/Disposables.h"
#include "engine/flow/Property.h"
#include "engine/flow/Task.h"
#include "game/Namespaces.h"

#include <string>

namespace Quarro {

class AppModel;
class ConfirmationDialogModel;
class IEncryptedObjectStorage;

// Warns the player once if his progress can't be saved, and once if saved data can't be read. Each warning
// waits for a scene that can show questions. Levels can't, so they are never interrupted. App-wide.
class StorageNotice {
public:
    void Construct(IEncryptedObjectStorage& storage, ConfirmationDialogModel& confirmation, AppModel& app);

private:
    // Waits until there is a problem, then warns the player.
    Task<> Warn(ReadOnlyProperty<bool> hasProblem, std::string textKey);

    ConfirmationDialogModel* _confirmation = nullptr;
    AppModel* _app = nullptr;
    Disposables _disposables;
};

}  // namespace Quarro
