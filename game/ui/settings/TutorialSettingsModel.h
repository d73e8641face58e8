#pragma once

#include "engine/data/Description.h"
#include "engine/flow/ObservableList.h"
#include "engine/flow/Promise.h"
#include "engine/flow/Property.h"
#include "game/app/values/DialogIdEnum.h"
#include "game/ui/settings/IEditableSettings.h"

namespace Quarro {

// How far this player has been shown the game.
class TutorialSettingsModel : public IEditableSettings {
public:
    static void Describe(Description<TutorialSettingsModel>& fields);
    Stream<Unit> AsStream() const override;

    Property<int> TutorialCurrentLevelIndex{0};
    Property<bool> TutorialCompleted{false};
    // Those that are shown only once, and have been.
    ObservableList<DialogIdEnum> DialogsLog;
    // No record of this was found: the player is new, or it is lost. Kept until somebody has looked which of
    // them it is, also if the game ends before.
    bool IsUnknown = false;
};

using TutorialSettingsPromise = Promise<TutorialSettingsModel*>;

}  // namespace Quarro
