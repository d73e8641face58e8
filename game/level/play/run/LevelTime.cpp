#include "game/level/play/run/LevelTime.h"

#include "engine/flow/Clocks.h"
#include "engine/flow/Operators.h"
#include "game/level/play/run/LevelUiModel.h"
#include "game/story/ingame/RopeCutscenes.h"

namespace Quarro {

// Real seconds from a win until game time stops.
constexpr double WinPauseDelay = 0.5;
// The time scale while the rope lets Pelko down behind the closed shutter. Loading the level, and
// lowering him at this speed, must take less time than `SecondsUntilShutterOpens` in `LevelManager.cpp`.
constexpr float HiddenRopeTimeScale = 12;
// The time scale while the player sees Pelko on the rope.
constexpr float VisibleRopeTimeScale = 2.5f;
// How long the rope takes to let Pelko down, in game seconds. Time is back to normal just before he can move.
constexpr double LoweringSeconds = 2.8;
static_assert(static_cast<float>(LoweringSeconds) == StartIngameCutscene::DownDelay);

void LevelTime::Construct(LevelManagerModel& model, LevelUiModel& uiModel, TimeTools::TimeManagerModel& time,
                          Named<"UiLoaded", ReadOnlyProperty<bool>> uiLoaded) {
    _model = &model;
    _uiModel = &uiModel;
    _timeManager = &time;
    CombineLatest(uiModel.IsPaused, uiModel.IsInventoryFocused, *uiLoaded)
        .Subscribe([this](bool isPaused, bool isInventoryFocused, bool isLoaded) {
            SetPaused(isLoaded && (isPaused || isInventoryFocused));
        })
        .AddTo(_disposables);
    model.ExitReached
        .Subscribe([this] { _levelTimeControl = _timeManager->GetControl(VisibleRopeTimeScale); })
        .AddTo(_disposables);
    model.OnReload
        .Subscribe([this] {
            CloseMenus();
            _winPauseTimer.Dispose();
            _winPause.Dispose();
        })
        .AddTo(_disposables);
}

void LevelTime::SetPaused(bool isPaused) {
    if (std::exchange(_isPaused, isPaused) == isPaused) return;
    if (isPaused) {
        _stateBeforePause = _model->State.Value();
        _model->State.Set(LevelStateEnum::Paused);
        // On the rope, time is sped up. If it stopped gradually, Pelko could reach the top and end the level
        // while the pause window opens.
        const bool isSpedUp = Clocks::Current().TimeScale() > 1;
        _pause = isSpedUp ? _timeManager->GetControlWithoutBlending(0) : _timeManager->GetControl(0);
    } else {
        if (_model->State.Value() == LevelStateEnum::Paused) _model->State.Set(_stateBeforePause);
        _pause.Dispose();
    }
}

void LevelTime::OnAttemptEnded(bool isWon) {
    CloseMenus();
    _levelTimeControl.Dispose();
    if (isWon)
        _winPauseTimer = Timer(WinPauseDelay, TimeKind::Real).Subscribe([this] {
            _winPause = _timeManager->GetControl(0);
        });
}

void LevelTime::OnLevelLoading(bool isBehindShutter) {
    // If the player can see the old level, time stands still until the new one begins: Pelko mustn't touch
    // anything in the old one any more.
    if (std::exchange(_hasLoadedLevel, true) && !isBehindShutter)
        _levelTimeControl = _timeManager->GetControlWithoutBlending(0);
    const float scale = isBehindShutter ? HiddenRopeTimeScale : VisibleRopeTimeScale;
    _playingSubscription =
        (_model->State | Where([](LevelStateEnum state) { return state == LevelStateEnum::Playing; }) |
         First())
            .Subscribe([this, scale] {
                _levelTimeControl = _timeManager->GetControlWithoutBlending(scale);
                _loweringTimer = Timer(LoweringSeconds).Subscribe([this] { _levelTimeControl.Dispose(); });
            });
}

void LevelTime::CloseMenus() {
    _uiModel->IsPaused.Set(false);
    _uiModel->IsInventoryFocused.Set(false);
}

}  // namespace Quarro
