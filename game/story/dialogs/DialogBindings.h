#pragma once

#include "game/story/dialogs/DialogIdEnum.h"

#include <string>
#include <vector>

// Which dialog belongs to what happens on the world map. All answer `Undefined` where there is none; with
// `checkDatabase` also where it has not been written.
namespace Quarro {

class PortalDialogBindings {
public:
    DialogIdEnum GetPortalRevealedDialog(const std::string& stageId, bool checkDatabase) const;
    DialogIdEnum GetPortalCompleteDialog(const std::string& stageId, bool checkDatabase) const;
    // Parts count from 0.
    DialogIdEnum GetBeforeArtifactInstallationDialog(const std::string& stageId, int part,
                                                     bool checkDatabase) const;
    DialogIdEnum GetAfterArtifactInstallationDialog(const std::string& stageId, int part,
                                                    bool checkDatabase) const;
};

struct LevelDialogPair {
    std::string LevelId;
    DialogIdEnum Dialog = DialogIdEnum::Undefined;
};

class LevelDialogBindings {
public:
    DialogIdEnum GetLevelCompleteDialog(const std::string& levelId, bool checkDatabase) const;

    // The first for a level counts. Empty: no level has one yet.
    std::vector<LevelDialogPair> Table;
};

// App-wide.
class DialogBindings {
public:
    PortalDialogBindings PortalBindings;
    LevelDialogBindings LevelBindings;
};

}  // namespace Quarro
