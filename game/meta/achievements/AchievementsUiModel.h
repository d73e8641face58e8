#pragma once

#include "engine/flow/Command.h"
#include "engine/flow/Disposables.h"
#include "engine/flow/ObservableList.h"
#include "engine/flow/Promise.h"
#include "game/ui/events/IReminderSource.h"

#include <string>

namespace Quarro {

// Tells windows how many rewards are waiting and which achievement to announce. App-wide, so that no
// announcement is lost between two scenes.
class AchievementsUiModel : public IReminderSource {
public:
    explicit AchievementsUiModel(ReadOnlyProperty<int> reminderCount);

    // Opens the achievements window.
    Command<> ShowWindow;
    // The number of rewards waiting to be collected.
    ReadOnlyProperty<int> ReminderCount() const override { return _reminderCount; }

    // Queues the achievement with this id to be announced.
    Command<std::string> ShowAchievement;
    // Removes an announced achievement from the queue, once the player has seen it.
    Command<std::string> OnAchievementShown;
    // The id of the first achievement in the queue, or empty.
    ReadOnlyProperty<std::string> AchievementToShow() const { return _firstInShowQueue; }

private:
    ReadOnlyProperty<int> _reminderCount;
    ObservableList<std::string> _showQueue;
    Property<std::string> _firstInShowQueue;
    Disposables _disposables;
};

// Set once the player's achievements are loaded.
using AchievementsUiPromise = Promise<AchievementsUiModel*>;

}  // namespace Quarro
