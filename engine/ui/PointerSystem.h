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

    // What a touch began on; null if it went through to the world behind the canvases.
    UiGraphic* PressedGraphic(int finger) const {
        return _fingers[static_cast<std::size_t>(finger)].Pressed.Get();
    }
    bool IsOverUi(int finger) const { return _fingers[static_cast<std::size_t>(finger)].BeganOnUi; }
    // Takes a press away from whom it went to, as a list does that begins to scroll.
    void TakeOver(int finger, PointerTarget& target);
    // Off while a window does not want to be disturbed.
    bool IsEnabled = true;

private:
    struct Finger {
        Ref<UiGraphic> Pressed;
        Ref<PointerTarget> Press;
        Ref<PointerTarget> Drag;
        Vector2 PressedAt;
        Vector2 Last;
        bool BeganOnUi = false;
        bool IsDragging = false;
    };
    struct Hit {
        UiGraphic* Graphic = nullptr;
        Vector2 Position;
    };

    void Update();
    void Update(const FingerTouch& touch);
    void UpdateHover();
    Hit At(Vector2 screenPoint) const;
    static PointerTarget* Find(UiGraphic* graphic, PointerKinds kind);
    static void Release(Finger& finger, PointerEvent& event);

    World& _world;
    InputState& _input;
    Disposables _disposables;
    std::array<Finger, FingerTouches::Most> _fingers;
    Ref<PointerTarget> _hovered;
};

}  // namespace Engine
