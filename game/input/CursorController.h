#pragma once

#include "engine/base/Vector2.h"
#include "engine/data/Description.h"
#include "engine/flow/Disposables.h"
#include "game/Namespaces.h"

namespace Engine {
class Device;
class InputState;
class World;
}  // namespace Engine

namespace Quarro {

// When the mouse pointer leaves the picture to the game.
struct CursorConfig {
    static void Describe(Description<CursorConfig>& fields);

    // False leaves it as the system shows it.
    bool HideCursor = true;
    // Widths of the screen a second: what is slower counts as lying still.
    float VelocityThreshold = 0.02f;
    // Seconds.
    float IdleTime = 4;
};

// Hides the mouse pointer while nobody moves it. Only on a desktop: where one plays by touch or with a remote
// control there is none.
class CursorController {
public:
    void Construct(Device& device, World& world, const CursorConfig& config);

    bool IsVisible() const;

private:
    void BindHiding();
    void FollowMotion();

    Device* _device = nullptr;
    const InputState* _input = nullptr;
    const CursorConfig* _config = nullptr;
    // In widths of the screen.
    Vector2 _prevPosition;
    double _lastMotionTime = 0;
    Disposables _disposables;
};

}  // namespace Quarro
