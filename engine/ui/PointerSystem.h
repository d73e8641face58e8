#pragma once

#include "engine/flow/Disposables.h"
#include "engine/input/InputState.h"
#include "engine/ui/PointerTarget.h"
#include "engine/ui/UiGraphic.h"

#include <array>

namespace Engine {

// Turns touches and mouse input into calls to pointer targets. Runs before the components' `OnFrame`.
class PointerSystem : public WorldSystem {
public:
    // How far a finger must move to start a drag, in canvas units.
    static constexpr float DragThreshold = 12;

    explicit PointerSystem(World& world);

    // The graphic that a finger's latest touch began on. Null if that was the world behind the canvases, or
    // if the graphic has been destroyed since.
    UiGraphic* PressedGraphic(int fingerIndex) const {
        return _fingers[static_cast<std::size_t>(fingerIndex)].PressedGraphic.Get();
    }
    // Whether the finger's latest touch began on a graphic, even if that has been destroyed since.
    bool BeganOnUi(int fingerIndex) const {
        return _fingers[static_cast<std::size_t>(fingerIndex)].BeganOnUi;
    }
    // Whether the finger's latest touch began on a graphic that didn't react to it and has gone since, such
    // as a curtain between two scenes.
    bool BeganOnVanishedUi(int fingerIndex) const;
    // Whether the latest touch is the second tap on a button that vanished with the first one, and so isn't
    // meant for what is there now. Canvases can ignore it: see `Canvas::TakesStrayTaps`.
    bool IsStrayTap() const { return _isStrayTap; }
    // If false, canvases ignore fingers and the mouse, and anything pressed is released without a click.
    // Touches on a graphic still don't reach the world behind it.
    bool IsEnabled = true;

private:
    struct Finger {
        Ref<UiGraphic> PressedGraphic;
        Ref<PointerTarget> HoverTarget;
        Ref<PointerTarget> PressTarget;
        Ref<PointerTarget> DragTarget;
        Vector2 PressPosition;
        Vector2 LastPosition;
        bool BeganOnUi = false;
        // Whether the touch began on a pointer target, even one that doesn't take presses.
        bool BeganOnTarget = false;
        bool IsDown = false;
    };
    struct Hit {
        UiGraphic* Graphic = nullptr;
        Vector2 Position;
    };
    struct Tap {
        Ref<PointerTarget> Target;
        // In screen pixels.
        Vector2 Position;
        // A second tap must be within this many pixels.
        float MaxDistance = 0;
        // Time left for the second tap.
        float SecondsLeft = 0;
    };

    void Update();
    void UpdateMouse();
    void HandleTouch(const FingerTouch& touch);
    Finger& BeginTouch(const FingerTouch& touch, const Hit& hit);
    void TryBeginDrag(Finger& finger, PointerEvent& event);
    void EndTouch(Finger& finger, PointerEvent& event);
    void RememberTap(const Finger& finger, const FingerTouch& touch);
    bool IsTapOnVanishedButton(Vector2 screenPoint) const;
    Hit HitAt(Vector2 screenPoint) const;
    static PointerTarget* Find(UiGraphic* graphic, int kinds);
    static void UpdateHover(Ref<PointerTarget>& hovered, PointerTarget* target, const PointerEvent& event);
    static void EndPress(Finger& finger, const PointerEvent& event);

    World& _world;
    InputState& _input;
    Disposables _disposables;
    std::array<Finger, FingerTouches::MaxTouches> _fingers;
    // The latest tap on a button or the like.
    Tap _lastTap;
    bool _isStrayTap = false;
    Ref<PointerTarget> _mouseTarget;
    Vector2 _lastMousePosition;
};

}  // namespace Engine
