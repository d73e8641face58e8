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

// When to hide the mouse pointer.
struct CursorConfig {
    static void Describe(Description<CursorConfig>& fields);

    // False leaves the pointer to the system.
    bool HideCursor = true;
    // In window widths per second. A mouse that moves more slowly counts as still.
    float VelocityThreshold = 0.02f;
    // Seconds without movement until the pointer is hidden.
    float IdleTime = 4;
};

// Hides the mouse pointer while it isn't moved. Desktop only: with touch or a remote control there is none.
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
    // In window widths.
    Vector2 _prevPosition;
    double _lastMotionTime = 0;
    Disposables _disposables;
};

}  // namespace Quarro
