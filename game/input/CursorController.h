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

    // If false, the pointer is never hidden.
    bool HideCursor = true;
    // In window widths per second. A mouse slower than this counts as still.
    float VelocityThreshold = 0.02f;
    // Seconds without movement until the pointer is hidden.
    float IdleTime = 4;
};

// Hides the mouse pointer while the mouse is idle. Does nothing on phones and TVs, which have no pointer.
class CursorController {
public:
    void Construct(Device& device, World& world, const CursorConfig& config);

    bool IsVisible() const;

private:
    void BindHiding();
    void UpdateVisibility();

    Device* _device = nullptr;
    const InputState* _input = nullptr;
    const CursorConfig* _config = nullptr;
    // The pointer's position in the previous frame, in window widths.
    Vector2 _prevPosition;
    double _lastMotionTime = 0;
    Disposables _disposables;
};

}  // namespace Quarro
