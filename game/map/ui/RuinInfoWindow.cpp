/*
 * Fills the ruin window for each newly selected ruin and opens or closes it. A selection reaches
 * `Select`, which turns away ruins with nothing to show, stores the rest in `_selected` and lets
 * `Setup` choose between the reward and the progress layout. The button handlers and the closing
 * timer read `_selected` later, so it has to be set before the window opens. Closing goes through
 * `Close`, which also drops the timer.
 */
#include "game/map/ui/RuinInfoWindow.h"

#include "engine/flow/Operators.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/World.h"
#include "engine/ui/FocusSystem.h"
#include "game/app/StreamOperators.h"
#include "game/app/UiBindings.h"
#include "game/input/SystemInputEnum.h"
#include "game/map/navigation/MapNavigationModel.h"
#include "game/map/ui/MapUiModel.h"
#include "game/map/ui/RuinViews.h"
#include "game/ui/buttons/AdvancedButtonWrapper.h"

namespace Quarro {

REGISTER_COMPONENT(RuinInfoWindow);

void RuinInfoWindow::Describe(Description<RuinInfoWindow>& fields) {
    fields.Include<UiCanvas>()
        .Require("StartButton", &RuinInfoWindow::_startButton)
        .Require("StartGroup", &RuinInfoWindow::_startGroup)
        .Require("SpeedupByVideoButton", &RuinInfoWindow::_speedupByVideoButton)
        .Require("SpeedupByCrystalsButton", &RuinInfoWindow::_speedupByCrystalsButton)
        .Require("SpeedupGroup", &RuinInfoWindow::_speedupGroup)
        .Require("RewardsView", &RuinInfoWindow::_rewardsView)
        .Require("ProgressView", &RuinInfoWindow::_progressView);
}

// A ruin whose timer has ended counts as dug out here, even if its state still says `InProgress`.
bool RuinInfoWindow::Interactive(const RuinSelectionData& ruin) {
    return ruin.Progress.State == RuinProgressStateEnum::Unknown ||
           (ruin.Progress.State == RuinProgressStateEnum::InProgress && !ruin.Progress.TimerEnded());
}

void RuinInfoWindow::Construct(MapUiModel& ui, MapNavigationModel& navigation) {
    (navigation.LatestSelectedRuin | WhereNotNull())
        .Subscribe([this](const Selection& ruin) { Select(ruin); })
        .AddTo(UntilDestroyed);
    Contract->State
        .Subscribe([this](CanvasStage stage) {
            // Only true once the window is fully open, so a tap during the opening or closing does
            // nothing. `_selected` is null until the first ruin is chosen.
            _canStart.Set(stage == CanvasStage::Opened && _selected &&
                          _selected->Progress.State == RuinProgressStateEnum::Unknown);
        })
        .AddTo(UntilDestroyed);
    _startCommand
        .Subscribe([this, &ui] {
            // `_selected` can't be null here, since the command depends on `_canStart`.
            ui.StartRuin.Execute(_selected->Item);
            Close();
        })
        .AddTo(UntilDestroyed);
    BindTo(_startCommand, *_startButton).AddTo(UntilDestroyed);
    _speedupByCrystalsButton->OnClick()
        .Subscribe([this, &ui] { ui.SpeedupRuinByCrystals.Execute(_selected); })
        .AddTo(UntilDestroyed);
    _speedupByVideoButton->OnClick()
        .Subscribe([this, &ui] { ui.SpeedupRuinByVideo.Execute(_selected); })
        .AddTo(UntilDestroyed);
    // `Setup` switches the speedup group but not this button, so the button's own flag depends on
    // the ads alone.
    ui.AdsAvailable.Subscribe([this](bool isReady) { _speedupByVideoButton->Object().SetActive(isReady); })
        .AddTo(UntilDestroyed);
}

void RuinInfoWindow::Select(const Selection& ruin) {
    if (!Interactive(*ruin)) return Close();
    _selected = ruin;
    Setup(*ruin);
    Contract->Open();
}

void RuinInfoWindow::Setup(const RuinSelectionData& ruin) {
    bool isDigging = ruin.Progress.State == RuinProgressStateEnum::InProgress;
    _rewardsView->Object().SetActive(!isDigging);
    _startGroup->SetActive(!isDigging);
    _progressView->Object().SetActive(isDigging);
    _speedupGroup->SetActive(isDigging);
    // Drops the previous ruin's timer, which would otherwise close the window while it shows this
    // one.
    _closeTimer = {};
    auto& focus = GetWorld().System<FocusSystem>();
    if (isDigging) {
        _progressView->Setup(ruin);
        focus.SetFirstSelected(_speedupByCrystalsButton->Button());
        // A timer alone could be late, since the clock may jump: after a phone has slept, or when the player
        // sets it. So check every second, too.
        Stream<Unit> whenOver =
            Interval(1, TimeKind::Real) | Where([this] { return !Interactive(*_selected); });
        // Whichever comes first closes the window. With 90 seconds left, the timer fires after 90;
        // if the clock jumps past the end after 10, the check notices within about a second.
        _closeTimer =
            Merge(Timer(ruin.Progress.TimeLeft().TotalSeconds(), TimeKind::Real), whenOver).Subscribe([this] {
                Close();
            });
    } else {
        _rewardsView->Setup(ruin);
        focus.SetFirstSelected(_startButton->Button());
    }
}

void RuinInfoWindow::Close() {
    _closeTimer = {};
    Contract->Close();
}

void RuinInfoWindow::ProcessSystemInput(SystemInputEnum command) {
    if (IsBack(command)) {
        Close();
    } else {
        HandleFocusInput(command);
    }
}

}  // namespace Quarro
