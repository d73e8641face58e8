/*
 * Tracks the current shutter of each type and turns requests to show or hide into calls on it.
 * `Scene` shutters line up in a list whose first entry is active, while `Internal` has a single
 * slot. `StateOf` derives a state from each of the two, and showing and hiding wait for a suitable
 * state before they act.
 */
#include "game/ui/shutters/ShutterModel.h"

#include "engine/base/Log.h"
#include "engine/flow/Operators.h"
#include "game/ui/shutters/HiddenShutter.h"

#include <stdexcept>
#include <string>

namespace Quarro {

// Follows the state of whichever shutter the property holds. When the property changes,
// `SwitchLatest` drops the old shutter's states for the new one's. Null is read as the
// `HiddenShutter`.
static ReadOnlyProperty<ShutterStateEnum> StateOf(const Property<IShutter*>& shutter) {
    return shutter |
           Select([](IShutter* current) { return (current ? *current : HiddenShutter::Cached()).State(); }) |
           SwitchLatest() | ToProperty(ShutterStateEnum::Hidden);
}

[[noreturn]] static void ThrowUnknownType(ShutterTypeEnum type) {
    throw std::invalid_argument("Unknown ShutterTypeEnum value: " + EnumText(type));
}

// `StateOf` reads the shutter properties, so they must stay declared before the two states.
ShutterModel::ShutterModel()
    : _internalShutter(&HiddenShutter::Cached()),
      _state(StateOf(_activeCrossSceneShutter)),
      _internalState(StateOf(_internalShutter)) {
    _crossSceneShutters.CountChanged()
        .Subscribe([this](int count) {
            // The oldest shutter stays active. If A and then B register, A remains; once A is
            // removed, B takes over. An emptied list gives the `HiddenShutter` rather than null,
            // so null only means that none has been registered yet.
            _activeCrossSceneShutter.Set(count > 0 ? _crossSceneShutters[0] : &HiddenShutter::Cached());
        })
        .AddTo(_disposables);
}

void ShutterModel::RegisterShutter(IShutter& shutter, ShutterTypeEnum type) {
    if (type == ShutterTypeEnum::Scene) return _crossSceneShutters.Add(&shutter);
    if (type == ShutterTypeEnum::Internal) return _internalShutter.Set(&shutter);
    ThrowUnknownType(type);
}

void ShutterModel::DeregisterShutter(IShutter& shutter, ShutterTypeEnum type) {
    if (type == ShutterTypeEnum::Scene) {
        _crossSceneShutters.Remove(&shutter);
    } else if (type == ShutterTypeEnum::Internal) {
        // The next scene may have registered its own by now.
        if (_internalShutter.Value() == &shutter) _internalShutter.Set(&HiddenShutter::Cached());
    } else {
        ThrowUnknownType(type);
    }
}

Property<IShutter*>& ShutterModel::Current(ShutterTypeEnum type) {
    if (type == ShutterTypeEnum::Scene) return _activeCrossSceneShutter;
    if (type == ShutterTypeEnum::Internal) return _internalShutter;
    ThrowUnknownType(type);
}

Task<ShutterModel::Token> ShutterModel::ShowShutterAsync(ShutterTypeEnum type) {
    if (type == ShutterTypeEnum::Scene && _crossSceneShutters.Count() > 1) {
        Log::Warning("Too fast shutter call, remove oldest one");
        // Removing the oldest makes the next one active before `Current` is used below. The old
        // one's hiding isn't awaited, so it can overlap with the new one's showing.
        IShutter* oldest = _crossSceneShutters[0];
        _crossSceneShutters.RemoveAt(0);
        _disposables.Run(oldest->HideAsync(false), "hiding an old shutter");
    }
    Property<IShutter*>& shutter = Current(type);
    // Null has to be ruled out separately, because `StateOf` gives a state for it too.
    auto isReady = [](IShutter* current, ShutterStateEnum state) {
        return current && state != ShutterStateEnum::HideTransition;
    };
    co_await First(CombineLatest(shutter, type == ShutterTypeEnum::Scene ? _state : _internalState) |
                   Where(isReady));
    // Read after the wait, so this is the shutter that is current now, which may differ from the
    // one at the time of the call.
    co_await shutter.Value()->ShowAsync(false);
    co_return Token(*this, type);
}

Task<> ShutterModel::HideShutterAsync(ShutterTypeEnum type) {
    co_await First((type == ShutterTypeEnum::Scene ? _state : _internalState) |
                   Where([](ShutterStateEnum state) { return state != ShutterStateEnum::ShowTransition; }));
    // A token stores only the type, so this hides the shutter that is current after the wait, even
    // if another one was shown.
    co_await Current(type).Value()->HideAsync(false);
}

}  // namespace Quarro
