/*
 * Keeps a queue of achievements to announce, driven by commands, and publishes its first id.
 */
#include "game/meta/achievements/AchievementsUiModel.h"

namespace Quarro {

AchievementsUiModel::AchievementsUiModel(ReadOnlyProperty<int> reminderCount)
    : _reminderCount(std::move(reminderCount)) {
    ShowAchievement.Subscribe([this](const std::string& id) { _showQueue.Add(id); }).AddTo(_disposables);
    OnAchievementShown.Subscribe([this](const std::string& id) { _showQueue.Remove(id); })
        .AddTo(_disposables);
    // After "a" and "b" are queued, "a" is shown; removing it brings up "b".
    _showQueue.CountChanged()
        .Subscribe([this](int count) { _firstInShowQueue.Set(count > 0 ? _showQueue[0] : ""); })
        .AddTo(_disposables);
}

}  // namespace Quarro
