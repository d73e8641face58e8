#pragma once

#include "game/level/cameras/DraggableCameraTarget.h"

namespace Quarro {

class InputModel;

// Sticks and arrow keys move the view.
class GamepadDraggableCameraTarget : public ComponentOf<GamepadDraggableCameraTarget, DraggableCameraTarget> {
public:
    static void Describe(Description<GamepadDraggableCameraTarget>& fields);

    void Construct(InputModel& input) { _input = &input; }

    // Cells a second.
    float Speed = 4;
    // Where the view was left. Once at the start, too.
    Subject<Vector2> OnStickReleased;

    void OnFrame() override;

private:
    InputModel* _input = nullptr;
    bool _controlTaken = true;
};

}  // namespace Quarro
