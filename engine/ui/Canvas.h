#pragma once

#include "engine/graphics/CameraView.h"
#include "engine/ui/UiElement.h"

#include <vector>

namespace Engine {

class Camera;
class CanvasGroup;
class RenderQueue;
class RenderTarget;
class UiGraphic;
class UiMask;

// A surface over the whole screen on which windows are drawn, above all that cameras show. A canvas below
// another one is a part of it that has an order of its own and that no mask around it cuts. Switched off, it
// hides all that is on it.
//
// It is at least as large as `ReferenceSize`, whatever the screen's form, and the same thing has about the
// same size on every screen.
class Canvas : public ComponentOf<Canvas, UiElement> {
public:
    static void Describe(Description<Canvas>& fields);

    // Canvases of a higher order cover lower ones.
    int SortingOrder = 0;
    Vector2 ReferenceSize{1280, 720};
    // Draws it as a part of what this camera shows, in its viewport and on its target. None: over all
    // cameras.
    Ref<Engine::Camera> Camera;
    // Whether keys and gamepads can go to what is on it. Off for what lies over the play itself, whose keys
    // move the hero.
    bool TakesFocus = true;
    // While it can be used, keys and gamepads reach nothing else, as with an open list.
    bool KeepsFocus = false;
    // Off: nothing on it is pressed by a tap that was meant for what lay there before. See
    // `PointerSystem::IsStray`.
    bool TakesStrayTaps = true;

    // The outermost canvas above, or itself.
    Canvas& Root();
    // Pixels of the screen a canvas unit takes.
    float Scale() const { return _scale; }
    // The way between this canvas and the screen, and so to what a camera shows:
    //     Vector2 place = canvas.View().ScreenToWorld(camera.View().WorldToScreen(worldPoint));
    const CameraView& View() const { return _view; }
    // What no notch, corner or edge of a TV hides, in canvas units.
    Rect SafeArea() const;

    // The topmost graphic at a point of the canvas that catches pointers; null if there is none.
    UiGraphic* GraphicAt(Vector2 point, std::uint32_t layerMask = ~0u);
    // What is on it has changed, or its order.
    void ChangeTree() { _treeChanged = true; }

    // Whether a camera draws it, and whether it is seen on the screen at all, where fingers reach it.
    bool IsOnCamera() const { return _isOnCamera; }
    bool IsOnScreen() const { return !_target; }
    void Draw(RenderQueue& queue);
    // Takes the size of the screen.
    void FitScreen();

    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    static constexpr int None = -1;
    struct Group {
        const CanvasGroup* From;
        int Above;
        float Alpha;
    };
    struct Mask {
        const UiMask* From;
        int Above;
        int Number;
    };
    struct Entry {
        UiGraphic* Graphic;
        int Group;
        int Mask;
    };
    void ListTree();
    // Groups fade and shut off the canvases below them too. Answers the innermost.
    int ListGroupsAbove(const SceneObject* object);
    void List(SceneObject& object, int group, int mask);
    bool IsReachable(const Entry& entry, Vector2 point) const;

    CameraView _view;
    float _scale = 1;
    RenderTarget* _target = nullptr;
    bool _isOnCamera = false;
    bool _treeChanged = true;
    // In drawing order. Valid until the tree changes.
    std::vector<Entry> _entries;
    std::vector<Group> _groups;
    std::vector<Mask> _masks;
};

}  // namespace Engine
