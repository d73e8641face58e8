/*
 * Shows the state of a dig and counts down the time left. `RefreshView` picks the visible parts
 * from the state and the clock. While the dig runs, it also starts timers that update the text and
 * at the end call it again, which switches the board to the waiting reward.
 */
#include "game/map/hud/RuinHud.h"

#include "engine/flow/Operators.h"
#include "engine/scene/RegisterComponent.h"
#include "game/services/localization/TimeUtils.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(RuinHud, SortingGroup);

void RuinHud::Describe(Description<RuinHud>& fields) {
    fields.Add("NotStarted", &RuinHud::NotStarted)
        .Add("Timer", &RuinHud::Timer)
        .Add("NotCollected", &RuinHud::NotCollected)
        .Add("DigEffect", &RuinHud::DigEffect)
        .Require("TimerText", &RuinHud::TimerText);
}

void RuinHud::Setup(const RuinHUDData& data) {
    Place(data.Cell);
    RefreshView(data);
    Appear(false);
}

// Takes the data by value, because a timer's callback may pass its own captured copy, and clearing
// the timers can destroy that callback.
void RuinHud::RefreshView(RuinHUDData data) {
    _timers.Clear();
    auto secondsLeft = [end = data.EndTime] { return (end - DateTime::UtcNow()).TotalSeconds(); };
    bool isStarted = data.State == RuinProgressStateEnum::InProgress;
    // The state can still be `InProgress` after the dig has ended, so the clock decides between
    // countdown and reward.
    bool isRunning = isStarted && secondsLeft() > 0;
    if (NotStarted) NotStarted->SetActive(data.State == RuinProgressStateEnum::Unknown);
    if (Timer) Timer->SetActive(isRunning);
    if (NotCollected) NotCollected->SetActive(isStarted && !isRunning);
    if (DigEffect) DigEffect->SetActive(isRunning);
    if (!isRunning) return;
    // The time left is calculated from the device's clock every second, since the clock may jump: after a
    // phone has slept, or when the player sets it.
    auto showTime = [this, data, secondsLeft] {
        if (secondsLeft() <= 0) return RefreshView(data);
        TimerText->Text =
            Corvane::SDK::Utils::TimeUtils::ToShortString(std::max(0, static_cast<int>(secondsLeft())));
    };
    showTime();
    Interval(1, TimeKind::Real).Subscribe(showTime).AddTo(_timers);
    // Switches the board right at the end instead of at the next tick: with 2.4 seconds left,
    // ticks come after 1 and 2 seconds, and this after 2.4.
    Engine::Timer(secondsLeft(), TimeKind::Real)
        .Subscribe([this, data] { RefreshView(data); })
        .AddTo(_timers);
}

}  // namespace Quarro
