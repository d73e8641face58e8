#pragma once

#include "engine/flow/Disposables.h"
#include "engine/input/InputState.h"
#include "engine/ui/PointerTarget.h"
#include "engine/ui/UiGraphic.h"

#include <array>

namespace Engine {

// Turns touches and the mouse into what pointer targets are told. Runs before the components' frame.
class PointerSystem : public WorldSystem {
public:
    // A finger that moved less has not moved, in canvas units.
    static constexpr float DragThreshold = 12;

    explicit PointerSystem(World& world);

    // What a touch began on, until the next one; null if it went through to the world behind the canvases.
    UiGraphic* PressedGraphic(int finger) const {
        return _fingers[static_cast<std::size_t>(finger)].Pressed.Get();
    }
    bool IsOverUi(int finger) const { return _fingers[static_cast<std::size_t>(finger)].BeganOnUi; }
    // The newest touch is the second tap on a button that has gone with the first one, so it isn't meant for
    // what lies there now. Canvases can leave it alone: see `Canvas::TakesStrayTaps`.
    bool IsStray() const { return _isStray; }
    // Off while a window does not want to be disturbed. What is pressed is let go, without a click.
    bool IsEnabled = true;

private:
    struct Finger {
        Ref<UiGraphic> Pressed;
        Ref<PointerTarget> Hover;
        Ref<PointerTarget> Press;
        Ref<PointerTarget> Drag;
        Vector2 PressedAt;
        Vector2 Last;
        bool BeganOnUi = false;
        bool IsDown = false;
    };
    struct Hit {
        UiGraphic* Graphic = nullptr;
        Vector2 Position;
    };
    struct Tap {
        Ref<PointerTarget> Target;
        // On the screen, and how many pixels from there another one may be its second.
        Vector2 Place;
        float Reach = 0;
        // In which it can come.
        float SecondsLeft = 0;
    };

    void Update();
    void UpdateMouse();
    void Update(const FingerTouch& touch);
    Finger& BeginAt(const FingerTouch& touch, const Hit& hit);
    void BeginDrag(Finger& finger, PointerEvent& event);
    void End(Finger& finger, PointerEvent& event);
    void Remember(const Finger& finger, const FingerTouch& touch);
    bool IsSecondTap(Vector2 screenPoint) const;
    Hit At(Vector2 screenPoint) const;
    static PointerTarget* Find(UiGraphic* graphic, int kinds);
    static void Hover(Ref<PointerTarget>& hovered, PointerTarget* now, const PointerEvent& event);
    static void Release(Finger& finger, const PointerEvent& event);

    World& _world;
    InputState& _input;
    Disposables _disposables;
    std::array<Finger, FingerTouches::Most> _fingers;
    // The newest on a button or the like.
    Tap _tap;
    bool _isStray = false;
    Ref<PointerTarget> _underMouse;
    Vector2 _mouse;
};

}  // namespace Engine
