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
    Stream<Unit> AsStream() const override;

    Property<int> TutorialCurrentLevelIndex{0};
    Property<bool> TutorialCompleted{false};
    // The one-time dialogs that the player has already seen.
    ObservableList<DialogIdEnum> DialogsLog;
    // True if no saved settings could be read: the player is new, or his settings were lost. `LoadingScene`
    // finds out which, and sets this to false. Saved, in case the game is closed before that.
    bool IsUnknown = false;
};

using TutorialSettingsPromise = Promise<TutorialSettingsModel*>;

}  // namespace Quarro
