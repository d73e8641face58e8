#pragma once

#include "game/audio/IAudio.h"
#include "game/level/play/run/LevelUiModel.h"

namespace Quarro::Scenes {

// Puts all sound in the background while the game is paused.
inline Subscription FollowPause(const LevelUiModel& uiModel, IAudio& audio) {
    constexpr float Seconds = 0.5f;
    return (CombineLatest(uiModel.IsPaused, uiModel.IsInventoryFocused) |
            Select([](bool isPaused, bool isInventoryFocused) { return isPaused || isInventoryFocused; }) |
            DistinctUntilChanged() |
            // The shutter decides how the sound starts.
            Skip(1))
        .Subscribe([&audio](bool isPaused) {
            audio.SetState(isPaused ? AudioSnapshotEnum::Pause : AudioSnapshotEnum::Normal, Seconds);
        });
}

}  // namespace Quarro::Scenes
