#pragma once

#include "engine/base/EnumNames.h"
#include "engine/base/Vector2.h"
#include "game/Namespaces.h"

namespace Quarro {

// `Blended` is an extra, virtual finger: halfway between two fingers, or where the only one is.
NAMED_ENUM(TouchFingerEnum, None = -1, Touch1 = 0, Touch2 = 1, Touch3 = 2, TouchOther = 11, Blended = 12)
NAMED_ENUM(TouchPhaseEnum, None, PointerDown, Moved, PointerUp)
NAMED_ENUM(DragPhaseEnum, Start, Drag, End)

// A finger on the screen, or the mouse.
struct ScreenTouch {
    TouchFingerEnum Finger = TouchFingerEnum::None;
    TouchPhaseEnum Phase = TouchPhaseEnum::None;
    // In pixels from the lower left corner.
    Vector2 Screen;
    float Pressure = 0;

    bool operator==(const ScreenTouch&) const = default;
};

// A finger dragged over the screen. Points are in pixels, or in world coordinates if the event comes from
// `CWorldTouch`. When a drag starts or ends, `Prev` equals `Cur`.
struct DragEvent {
    TouchFingerEnum Finger = TouchFingerEnum::None;
    DragPhaseEnum Phase = DragPhaseEnum::Start;
    float Pressure = 0;
    Vector2 Prev;
    Vector2 Cur;

    bool operator==(const DragEvent&) const = default;
};

// The positions of two fingers.
struct TwoPoints {
    Vector2 First;
    Vector2 Second;
};

// A touch: its point on the screen, and the point in the world that is shown there.
struct WorldTouch {
    TouchPhaseEnum Phase = TouchPhaseEnum::None;
    Vector2 Screen;
    Vector2 World;
    float Pressure = 0;

    bool operator==(const WorldTouch&) const = default;
};

}  // namespace Quarro
