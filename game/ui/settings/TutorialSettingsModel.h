#pragma once

#include "engine/data/Description.h"
#include "engine/flow/ObservableList.h"
#include "engine/flow/Promise.h"
#include "engine/flow/Property.h"
#include "game/app/values/DialogIdEnum.h"
#include "game/ui/settings/IEditableSettings.h"

namespace Quarro {

// How much of the game this player has been shown.
class TutorialSettingsModel : public IEditableSettings {
public:
    static void Describe(Description<TutorialSettingsModel>& fields);
    Stream<Unit> AsStream() const override;

    Property<int> TutorialCurrentLevelIndex{0};
    Property<bool> TutorialCompleted{false};
    // The dialogs that are shown only once, and that the player has already seen.
    ObservableList<DialogIdEnum> DialogsLog;
    // Set if no saved record was found: the player is new, or the record was lost. Saved until `LoadingScene`
    // has found out which, in case the game ends first.
    bool IsUnknown = false;
};

using TutorialSettingsPromise = Promise<TutorialSettingsModel*>;

}  // namespace Quarro
