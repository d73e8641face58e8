#pragma once

#include "game/audio/IAudio.h"
#include "game/level/play/run/LevelUiModel.h"

namespace Quarro::Scenes {

// Fades all sound into the background while the game is paused.
inline Subscription FadeSoundWhilePaused(const LevelUiModel& uiModel, IAudio& audio) {
    constexpr float FadeSeconds = 0.5f;
    return (CombineLatest(uiModel.IsPaused, uiModel.IsInventoryFocused) |
            Select([](bool isPaused, bool isInventoryFocused) { return isPaused || isInventoryFocused; }) |
            DistinctUntilChanged() |
            // At the start of the level, the shutter controls the sound.
            Skip(1))
        .Subscribe([&audio](bool isPaused) {
            audio.SetState(isPaused ? AudioSnapshotEnum::Pause : AudioSnapshotEnum::Normal, FadeSeconds);
        });
}

}  // namespace Quarro::Scenes
