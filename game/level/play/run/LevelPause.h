#pragma once

#include "engine/inject/Construct.h"
#include "game/app/TimeManagerModel.h"
#include "game/level/LevelManagerModel.h"

namespace Quarro {

class LevelUiModel;

// Stops the game's time while the player looks at the pause or his boosts, and after he has won; and has it
// hurry while Pelko is on the rope and the player waits. One for each level scene.
class LevelPause {
public:
    void Construct(LevelManagerModel& model, LevelUiModel& uiModel, TimeTools::TimeManagerModel& time,
                   Named<"UiLoaded", ReadOnlyProperty<bool>> uiLoaded);

    // A play has ended. A lost one goes on by itself.
    void Finish(bool isWon);
    // The level is loaded, and Pelko is let down into it. If nobody sees that, it takes no time at all.
    void HurryIn(bool isCovered);

private:
    using Token = TimeTools::TimeManagerModel::ControlToken;

    void SetPaused(bool isPaused);
    void CloseAll();

    LevelManagerModel* _model = nullptr;
    LevelUiModel* _uiModel = nullptr;
    TimeTools::TimeManagerModel* _time = nullptr;
    bool _isPaused = false;
    LevelStateEnum _stateBefore = LevelStateEnum::Playing;
    Token _pause;
    Token _freeze;
    Subscription _freezing;
    Token _hurry;
    bool _hasOldLevel = false;
    Subscription _entering;
    Subscription _calming;
    Disposables _disposables;
};

}  // namespace Quarro
