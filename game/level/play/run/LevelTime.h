#pragma once

#include "engine/inject/Construct.h"
#include "game/app/TimeManagerModel.h"
#include "game/level/LevelManagerModel.h"

namespace Quarro {

class LevelUiModel;

// Stops game time while the player looks at the pause window or his boosts, and after he has won. Speeds it
// up while Pelko is on the rope. One per level scene.
class LevelTime {
public:
    void Construct(LevelManagerModel& model, LevelUiModel& uiModel, TimeTools::TimeManagerModel& time,
                   Named<"UiLoaded", ReadOnlyProperty<bool>> uiLoaded);

    // Call this when an attempt has ended. Only a win stops time: after a loss, the level restarts by itself.
    void OnAttemptEnded(bool isWon);
    // Call this when a level starts loading. Speeds up time while the rope lets Pelko down, even more if the
    // shutter hides that.
    void OnLevelLoading(bool isBehindShutter);

private:
    using Token = TimeTools::TimeManagerModel::ControlToken;

    void SetPaused(bool isPaused);
    void CloseMenus();

    LevelManagerModel* _model = nullptr;
    LevelUiModel* _uiModel = nullptr;
    TimeTools::TimeManagerModel* _timeManager = nullptr;
    bool _isPaused = false;
    LevelStateEnum _stateBeforePause = LevelStateEnum::Playing;
    Token _pause;
    Token _winPause;
    Subscription _winPauseTimer;
    // Speeds up time while Pelko is on the rope. If the player can still see the old level while a new one
    // loads, stops time until the new one begins.
    Token _levelTimeControl;
    bool _hasLoadedLevel = false;
    Subscription _playingSubscription;
    Subscription _loweringTimer;
    Disposables _disposables;
};

}  // namespace Quarro
