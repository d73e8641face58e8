#include "game/level/play/run/LevelPause.h"

#include "engine/flow/Clocks.h"
#include "engine/flow/Operators.h"
#include "game/level/play/run/LevelUiModel.h"
#include "game/story/ingame/RopeCutscenes.h"

namespace Quarro {

// Real seconds from a win until game time stops.
constexpr double StopDelay = 0.5;
// The time scale while the rope lets Pelko down behind the closed shutter. Loading the level, and
// lowering him at this speed, must take less time than `AfterRestartSeconds` in `LevelManager.cpp`.
constexpr float HiddenScale = 12;
// The time scale while the player sees Pelko on the rope.
constexpr float SeenScale = 2.5f;
// How long the rope takes to let Pelko down, in game seconds. Time is back to normal just before he can move.
constexpr double LoweringSeconds = 2.8;
static_assert(static_cast<float>(LoweringSeconds) == StartIngameCutscene::DownDelay);

void LevelPause::Construct(LevelManagerModel& model, LevelUiModel& uiModel, TimeTools::TimeManagerModel& time,
                           Named<"UiLoaded", ReadOnlyProperty<bool>> uiLoaded) {
    _model = &model;
    _uiModel = &uiModel;
    _time = &time;
    CombineLatest(uiModel.IsPaused, uiModel.IsInventoryFocused, *uiLoaded)
        .Subscribe([this](bool isPaused, bool isInventoryFocused, bool isLoaded) {
            SetPaused(isLoaded && (isPaused || isInventoryFocused));
        })
        .AddTo(_disposables);
    model.ExitReached.Subscribe([this] { _ropeTimeScale = _time->GetControl(SeenScale); })
        .AddTo(_disposables);
    model.OnReload
        .Subscribe([this] {
            CloseMenus();
            _stopTimer.Dispose();
            _stopAfterWin.Dispose();
        })
        .AddTo(_disposables);
}

void LevelPause::SetPaused(bool isPaused) {
    if (std::exchange(_isPaused, isPaused) == isPaused) return;
    if (isPaused) {
        _stateBefore = _model->State.Value();
        _model->State.Set(LevelStateEnum::Paused);
        // On the rope, time is sped up. If it stopped gradually, Pelko could reach the top and end the level
        // while the pause window opens.
        const bool isSpedUp = Clocks::Current().TimeScale() > 1;
        _pause = isSpedUp ? _time->GetControlWithoutBlending(0) : _time->GetControl(0);
    } else {
        if (_model->State.Value() == LevelStateEnum::Paused) _model->State.Set(_stateBefore);
        _pause.Dispose();
    }
}

void LevelPause::Finish(bool isWon) {
    CloseMenus();
    _ropeTimeScale.Dispose();
    if (isWon)
        _stopTimer =
            Timer(StopDelay, TimeKind::Real).Subscribe([this] { _stopAfterWin = _time->GetControl(0); });
}

void LevelPause::OnLevelLoading(bool isBehindShutter) {
    // If the player can see the old level, time stands still until the new one begins: Pelko mustn't touch
    // anything in the old one any more.
    if (std::exchange(_hasOldLevel, true) && !isBehindShutter)
        _ropeTimeScale = _time->GetControlWithoutBlending(0);
    const float scale = isBehindShutter ? HiddenScale : SeenScale;
    _playingSubscription =
        (_model->State | Where([](LevelStateEnum state) { return state == LevelStateEnum::Playing; }) |
         First())
            .Subscribe([this, scale] {
                _ropeTimeScale = _time->GetControlWithoutBlending(scale);
                _loweringTimer = Timer(LoweringSeconds).Subscribe([this] { _ropeTimeScale.Dispose(); });
            });
}

void LevelPause::CloseMenus() {
    _uiModel->IsPaused.Set(false);
    _uiModel->IsInventoryFocused.Set(false);
}

}  // namespace Quarro
