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
                            return std::ranges::all_of(ControlBlockers, &IControlBlocker::IsControlsVisible);
                        }) |
                        ToProperty(true)),
      _deviceDirection(parent.Direction()) {
    _deviceDirection.Subscribe([this] { MergeDirection(); }).AddTo(_disposables);
    IsDigPrepared
        .Subscribe([this](bool isPrepared) {
            if (!isPrepared) _isDownHeld = false;
            MergeDirection();
        })
        .AddTo(_disposables);
    parent.Presses()
        .Subscribe([this](const DirectionPress& press) {
            if (press.Direction != DirectionEnum::Down) return;
            if (press.IsTakenBack) return ReleaseDown();
            _holdingDown = HoldDown();
        })
        .AddTo(_disposables);
    Follow(_wantedDirection.AsReadOnly(), _direction);
    Follow(parent.Raw(), _raw);
    Follow(parent.Command(), _command);
    IsControllable
        .Subscribe([this](bool isControllable) {
            if (!isControllable) _command.Set(nullptr);
        })
        .AddTo(_disposables);
    parent.SystemInput()
        .Subscribe([this](SystemInputEnum input) {
            if (IsControllable.Value()) _systemInput.Next(input);
        })
        .AddTo(_disposables);
}

Task<> ControllableInputModel::HoldDown() {
    constexpr double MinSeconds = 0.2, MaxSeconds = 0.5;
    _isDownHeld = true;
    MergeDirection();
    co_await Delay(MinSeconds);
    if (IsDigPrepared.Value()) co_await Delay(MaxSeconds - MinSeconds);
    ReleaseDown();
}

void ControllableInputModel::ReleaseDown() {
    if (std::exchange(_isDownHeld, false)) MergeDirection();
}

void ControllableInputModel::MergeDirection() {
    DirectionEnum wanted = _deviceDirection.Value();
    if (_isDownHeld) wanted = wanted | DirectionEnum::Down;
    // Pelko is preparing to dig, but "down" is no longer pressed: the thumb or stick only passed over it on
    // its way to a side. Send no direction until Pelko has given up the dig; then he walks on.
    if (IsDigPrepared.Value() && !Contains(wanted, DirectionEnum::Down)) wanted = DirectionEnum::None;
    _wantedDirection.Set(wanted);
}

template <class T>
void ControllableInputModel::Follow(const ReadOnlyProperty<T>& parent, Property<T>& own) {
    parent
        .Subscribe([this, &own](const T& value) {
            if (IsControllable.Value()) own.Set(value);
        })
        .AddTo(_disposables);
    IsControllable
        .Subscribe([parent, &own](bool isControllable) {
            if (isControllable) own.Set(parent.Value());
        })
        .AddTo(_disposables);
}

}  // namespace Quarro
