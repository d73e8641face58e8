#pragma once

#include "engine/flow/Disposables.h"
#include "engine/input/InputState.h"
#include "game/app/values/InputDevicesMapData.h"

#include <vector>

namespace Quarro {

class InputModel;
class InputSource;

// Follows which controllers are connected and which the player uses, and tells the input model.
class DeviceTracker {
public:
    // A controller that the player picks up moves to the front once it has been quiet for this many frames,
    // so that hints don't change under his fingers.
    static constexpr int QuietFrames = 5;

    // `source` is what all controllers write to. The keyboard is listed only if it was used last or there is
    // nothing else.
    DeviceTracker(InputState& devices, InputModel& input, const InputSource& source, bool hasKeyboard);

    // None if the player can't steer with it.
    ControllerTypeEnum TypeOf(const Gamepad& gamepad) const;

private:
    // No gamepad has this id.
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
    // The id of the device used last.
    int _lastUsed = Keyboard;
    // Whether hints show keys because the keyboard was used last.
    bool _showsKeys = false;
    Disposables _disposables;
};

}  // namespace Quarro
