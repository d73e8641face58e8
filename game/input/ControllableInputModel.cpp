/*
 * Passes the parent's input on while `ControlBlockers` is empty, and adjusts the direction on the
 * way. The device direction and an extended press of "down" meet in `MergeDirection`, which writes
 * `_wantedDirection`; `ForwardUnlessBlocked` then copies that to `_direction`. `Raw` and `Command`
 * go through the same gate straight from the parent.
 */
#include "game/input/ControllableInputModel.h"

#include "engine/flow/Clocks.h"
#include "engine/flow/Operators.h"
#include "game/input/InputModel.h"

#include <algorithm>
#include <utility>

namespace Quarro {

ControllableInputModel::ControllableInputModel(const InputModel& parent)
    : IsControllable(ControlBlockers.CountChanged() | Select([](int count) { return count == 0; }) |
                     ToProperty(true)),
      IsControlsVisible(ControlBlockers.CountChanged() | Select([this] {
                            // One blocker that hides the controls is enough to hide them. The
                            // blockers are asked again only when their number changes.
                            return std::ranges::all_of(ControlBlockers, &IControlBlocker::IsControlsVisible);
                        }) |
                        ToProperty(true)),
      _deviceDirection(parent.Direction()) {
    _deviceDirection.Subscribe([this] { MergeDirection(); }).AddTo(_disposables);
    IsPreparingToDigDown
        .Subscribe([this](bool isPreparing) {
            if (!isPreparing) _isDownPressExtended = false;
            MergeDirection();
        })
        .AddTo(_disposables);
    parent.Presses()
        .Subscribe([this](const DirectionPress& press) {
            if (press.Direction != DirectionEnum::Down) return;
            if (press.IsCancellation) return StopExtendingDownPress();
            _downPressExtension = ExtendDownPress();
        })
        .AddTo(_disposables);
    ForwardUnlessBlocked(_wantedDirection.AsReadOnly(), _direction);
    ForwardUnlessBlocked(parent.Raw(), _raw);
    ForwardUnlessBlocked(parent.Command(), _command);
    IsControllable
        .Subscribe([this](bool isControllable) {
            // Otherwise a jump still pending when the block begins would stay in `Command`.
            if (!isControllable) _command.Set(nullptr);
        })
        .AddTo(_disposables);
    parent.SystemInput()
        .Subscribe([this](SystemInputEnum input) {
            if (IsControllable.Value()) _systemInput.Next(input);
        })
        .AddTo(_disposables);
}

Task<> ControllableInputModel::ExtendDownPress() {
    // A short tap counts as "down" for 0.2 seconds. If Pelko is preparing to dig by then, it lasts
    // 0.3 more, 0.5 in all.
    constexpr double MinSeconds = 0.2, MaxSeconds = 0.5;
    _isDownPressExtended = true;
    MergeDirection();
    co_await Delay(MinSeconds);
    if (IsPreparingToDigDown.Value()) co_await Delay(MaxSeconds - MinSeconds);
    StopExtendingDownPress();
}

void ControllableInputModel::StopExtendingDownPress() {
    // Both a cancellation and the end of the delay can lead here, so only the call that clears the
    // flag merges again.
    if (std::exchange(_isDownPressExtended, false)) MergeDirection();
}

void ControllableInputModel::MergeDirection() {
    DirectionEnum wantedDirection = _deviceDirection.Value();
    // "Down" is added to the device's direction: left with an extended press gives left and down,
    // which also passes the check below.
    if (_isDownPressExtended) wantedDirection = wantedDirection | DirectionEnum::Down;
    // Pelko is preparing to dig, but "down" is no longer pressed: the thumb or stick only passed over it on
    // its way to a side. Send no direction until Pelko has given up the dig; then he walks on.
    if (IsPreparingToDigDown.Value() && !Contains(wantedDirection, DirectionEnum::Down))
        wantedDirection = DirectionEnum::None;
    _wantedDirection.Set(wantedDirection);
}

template <class T>
void ControllableInputModel::ForwardUnlessBlocked(const ReadOnlyProperty<T>& parentProperty,
                                                  Property<T>& ownProperty) {
    parentProperty
        .Subscribe([this, &ownProperty](const T& value) {
            if (IsControllable.Value()) ownProperty.Set(value);
        })
        .AddTo(_disposables);
    // When control returns, the parent's current value is copied, so that a key pressed or
    // released during the block takes effect without another change.
    IsControllable
        .Subscribe([parentProperty, &ownProperty](bool isControllable) {
            if (isControllable) ownProperty.Set(parentProperty.Value());
        })
        .AddTo(_disposables);
}

}  // namespace Quarro
