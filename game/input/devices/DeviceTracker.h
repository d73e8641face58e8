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
    // A controller that is taken up moves to the front when it has been quiet for so many frames, so that
    // hints don't change under the player's fingers.
    static constexpr int QuietFrames = 5;

    // `source` is what all controllers write to. The keyboard is spoken of while it was used last, or there
    // is nothing else.
    DeviceTracker(InputState& devices, InputModel& input, const InputSource& source, bool hasKeyboard);

    // None for what can't be steered with.
    ControllerTypeEnum TypeOf(const Gamepad& gamepad) const;

private:
    // No gamepad has this id.
    static constexpr int Keyboard = 0;

    struct Controller {
        int Id;
        ControllerTypeEnum Type;
    };

    void FollowHands(const InputEvent& event);
    void TakeList();
    void MoveToFront(int id);
    void Publish();

    InputState& _devices;
    InputModel& _input;
    bool _hasKeyboard;
    // The one used last is the first.
    std::vector<Controller> _controllers;
    // What the player pressed last, and whether hints speak of keys for that.
    int _inHands = Keyboard;
    bool _isByKeys = false;
    Disposables _disposables;
};

}  // namespace Quarro
