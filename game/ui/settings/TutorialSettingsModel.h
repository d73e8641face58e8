#pragma once

#include "engine/data/Description.h"
#include "engine/flow/ObservableList.h"
#include "engine/flow/Promise.h"
#include "engine/flow/Property.h"
#include "game/app/values/DialogIdEnum.h"
#include "game/ui/settings/IEditableSettings.h"

namespace Quarro {

// The player's progress through the tutorial, and the dialogs that he has seen.
class TutorialSettingsModel : public IEditableSettings {
public:
    static void Describe(Description<TutorialSettingsModel>& fields);
    Stream<Unit> ObserveChanges() const override;

    Property<int> TutorialCurrentLevelIndex{0};
    Property<bool> TutorialCompleted{false};
    // The dialogs that aren't shown again, the latest last: one-time dialogs that the player has seen to the
    // end, and letters that count as read.
    ObservableList<DialogIdEnum> DialogsLog;
    // True if no saved settings could be read: the player is new, or his settings were lost. `LoadingScene`
    // finds out which, and sets this to false. Saved, in case the game is closed before that.
    bool IsPlayerHistoryUnknown = false;
};

using TutorialSettingsPromise = Promise<TutorialSettingsModel*>;

}  // namespace Quarro
