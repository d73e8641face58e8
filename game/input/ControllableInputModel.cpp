#include "game/input/ControllableInputModel.h"

#include "engine/flow/Operators.h"

#include <algorithm>

namespace Quarro {

ControllableInputModel::ControllableInputModel(const IInput& parent)
    : IsControllable(ControlBlockers.CountChanged() | Select([](int count) { return count == 0; }) |
                     ToProperty(true)),
      IsControlsVisible(ControlBlockers.CountChanged() | Select([this] {
                            return std::ranges::all_of(ControlBlockers, &IControlBlocker::IsControlsVisible);
                        }) |
                        ToProperty(true)) {
    Follow(parent.Direction(), _direction);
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
