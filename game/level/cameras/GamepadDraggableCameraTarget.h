#pragma once

#include "game/level/cameras/DraggableCameraTarget.h"

#include <optional>

namespace Quarro {

class InputModel;

// A move of the view, from the first push until the player lets go.
struct ViewPush {
    Vector2 From;
    Vector2 To;
    // The farthest that he pushed.
    Vector2 Way;
    double Seconds = 0;
};

// Sticks and arrow keys move the view.
class GamepadDraggableCameraTarget : public ComponentOf<GamepadDraggableCameraTarget, DraggableCameraTarget> {
public:
    static void Describe(Description<GamepadDraggableCameraTarget>& fields);

    void Construct(InputModel& input) { _input = &input; }

    // Cells a second.
    float Speed = 4;
    Subject<ViewPush> OnStickReleased;
    bool IsPushed() const { return _push.has_value(); }

    void OnFrame() override;
    void OnDisabled() override { _push.reset(); }

private:
    InputModel* _input = nullptr;
    // Since he took hold of the view; none while he doesn't.
    std::optional<ViewPush> _push;
};

}  // namespace Quarro
