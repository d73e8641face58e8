#pragma once

#include "game/level/cameras/DraggableCameraTarget.h"

#include <optional>

namespace Quarro {

class InputModel;

// A movement of the view, from the moment when the player pushes the stick until he lets it go.
struct ViewPush {
    Vector2 From;
    Vector2 To;
    Vector2 FarthestStickPosition;
    double Seconds = 0;
};

// Lets sticks and arrow keys move the view.
class GamepadDraggableCameraTarget : public ComponentOf<GamepadDraggableCameraTarget, DraggableCameraTarget> {
public:
    static void Describe(Description<GamepadDraggableCameraTarget>& fields);

    void Construct(InputModel& input) { _input = &input; }

    // In world units per second.
    float Speed = 4;
    Subject<ViewPush> OnStickReleased;
    bool IsStickPushed() const { return _push.has_value(); }

    void OnFrame() override;
    void OnDisabled() override { _push.reset(); }

private:
    InputModel* _input = nullptr;
    // The push that is under way, if any.
    std::optional<ViewPush> _push;
};

}  // namespace Quarro
