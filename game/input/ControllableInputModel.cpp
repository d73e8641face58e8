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
            if (!isPrepared) _isDownExtended = false;
            MergeDirection();
        })
        .AddTo(_disposables);
    parent.Presses()
        .Subscribe([this](const DirectionPress& press) {
            if (press.Direction != DirectionEnum::Down) return;
            if (press.IsCancelled) return StopExtendingDown();
            _extendingDown = ExtendDown();
        })
        .AddTo(_disposables);
    ForwardUnlessBlocked(_wantedDirection.AsReadOnly(), _direction);
    ForwardUnlessBlocked(parent.Raw(), _raw);
    ForwardUnlessBlocked(parent.Command(), _command);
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

Task<> ControllableInputModel::ExtendDown() {
    constexpr double MinSeconds = 0.2, MaxSeconds = 0.5;
    _isDownExtended = true;
    MergeDirection();
    co_await Delay(MinSeconds);
    if (IsDigPrepared.Value()) co_await Delay(MaxSeconds - MinSeconds);
    StopExtendingDown();
}

void ControllableInputModel::StopExtendingDown() {
    if (std::exchange(_isDownExtended, false)) MergeDirection();
}

void ControllableInputModel::MergeDirection() {
    DirectionEnum wanted = _deviceDirection.Value();
    if (_isDownExtended) wanted = wanted | DirectionEnum::Down;
    // Pelko is preparing to dig, but "down" is no longer pressed: the thumb or stick only passed over it on
    // its way to a side. Send no direction until Pelko has given up the dig; then he walks on.
    if (IsDigPrepared.Value() && !Contains(wanted, DirectionEnum::Down)) wanted = DirectionEnum::None;
    _wantedDirection.Set(wanted);
}

template <class T>
void ControllableInputModel::ForwardUnlessBlocked(const ReadOnlyProperty<T>& parent, Property<T>& own) {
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
