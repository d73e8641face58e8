#pragma once

#include "engine/flow/Command.h"
#include "engine/flow/Disposables.h"
#include "engine/flow/ObservableList.h"
#include "engine/flow/Promise.h"
#include "game/ui/events/IReminderSource.h"

#include <string>

namespace Quarro {

// The feats as windows see them. App-wide, so that no news is lost between two scenes.
class AchievementsUiModel : public IReminderSource {
public:
    explicit AchievementsUiModel(ReadOnlyProperty<int> reminderCount);

    // Opens the window of all feats.
    Command<> ShowWindow;
    // How many rewards wait.
    ReadOnlyProperty<int> ReminderCount() const override { return _reminderCount; }

    // A feat, by its id, that the player shall hear of when its turn has come, and one of which he has heard.
    Command<std::string> ShowAchievement;
    Command<std::string> OnAchievementShown;
    // The one whose turn it is; empty for none.
    ReadOnlyProperty<std::string> AchievementToShow() const { return _firstInShowQueue; }

private:
    ReadOnlyProperty<int> _reminderCount;
    ObservableList<std::string> _showQueue;
    Property<std::string> _firstInShowQueue;
    Disposables _disposables;
};

// There once the player's feats are loaded.
using AchievementsUiPromise = Promise<AchievementsUiModel*>;

}  // namespace Quarro
