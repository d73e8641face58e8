#pragma once

#include "game/story/dialogs/DialogsPerLevelsTable.h"

#include <memory>

namespace Quarro {

// Finds the dialogs for events at a stage's portal. All functions return `Undefined` if there is no such
// stage or, with `checkDatabase`, if the dialog isn't in the database.
class PortalDialogBindings {
public:
    DialogIdEnum GetPortalRevealedDialog(const std::string& stageId, bool checkDatabase) const;
    DialogIdEnum GetPortalCompleteDialog(const std::string& stageId, bool checkDatabase) const;
    // `partIndex` counts the parts of the stage's artifact from 0.
    DialogIdEnum GetBeforeArtifactInstallationDialog(const std::string& stageId, int partIndex,
                                                     bool checkDatabase) const;
    DialogIdEnum GetAfterArtifactInstallationDialog(const std::string& stageId, int partIndex,
                                                    bool checkDatabase) const;
};

// Finds the dialog to show on the map after a level has been won. Returns `Undefined` if the level has none
// or, with `checkDatabase`, if the dialog isn't in the database.
class LevelDialogBindings {
public:
    explicit LevelDialogBindings(std::shared_ptr<const DialogsPerLevelsTable> table)
        : _table(std::move(table)) {}

    DialogIdEnum GetLevelCompleteDialog(const std::string& levelId, bool checkDatabase) const;

private:
    std::shared_ptr<const DialogsPerLevelsTable> _table;
};

// The dialogs for events on the world map. App-wide.
class DialogBindings {
public:
    explicit DialogBindings(std::shared_ptr<const DialogsPerLevelsTable> table)
        : LevelBindings(std::move(table)) {}

    PortalDialogBindings PortalBindings;
    LevelDialogBindings LevelBindings;
};

}  // namespace Quarro
