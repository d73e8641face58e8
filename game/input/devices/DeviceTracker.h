#pragma once

#include "engine/flow/Disposables.h"
#include "engine/input/InputState.h"
#include "game/app/values/InputDevicesMapData.h"

#include <vector>

namespace Quarro {

class InputModel;
class InputSource;

// Tracks which controllers are connected and which the player uses, and keeps the input model up to date.
class DeviceTracker {
public:
    // Hints switch to the controller used last only after this many frames without any input, so that they
    // don't change while the player is pressing buttons.
    static constexpr int IdleFramesBeforeSwitch = 5;

    // `source` receives the input of all controllers. `hasKeyboard` says whether the keyboard is one of them.
    // Even then, `InputModel::DevicesMap` lists the keyboard only if it was used last or no other controller
    // is connected.
    DeviceTracker(InputState& devices, InputModel& input, const InputSource& source, bool hasKeyboard);

    // Returns the gamepad's type, or `None` if the player can't steer with it.
    ControllerTypeEnum TypeOf(const Gamepad& gamepad) const;

private:
    // Stands for the keyboard: no gamepad has this id.
    static constexpr int Keyboard = 0;

    struct Controller {
        int Id;
        ControllerTypeEnum Type;
    };

    void TrackUse(const InputEvent& event);
    void UpdateControllers();
    void MoveToFront(int id);
    void Publish();

    InputState& _devices;
    InputModel& _input;
    bool _hasKeyboard;
    // Most recently used first.
    std::vector<Controller> _controllers;
    int _lastUsedId = Keyboard;
    // Whether hints show keys because the keyboard was used last.
    bool _isKeyboardFirst = false;
    Disposables _disposables;
};

}  // namespace Quarro
