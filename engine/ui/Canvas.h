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

// A surface on which windows are drawn. It covers the whole screen, above everything that cameras show,
// unless `Camera` is set. A canvas inside another one is a part of it that has its own order and isn't
// clipped by masks around it. Disabling a canvas hides everything on it except the canvases inside it.
//
// A canvas is at least as large as `ReferenceSize`, in canvas units, whatever the screen's shape, so things
// on it take up about the same share of every screen.
class Canvas : public ComponentOf<Canvas, UiElement> {
public:
    static void Describe(Description<Canvas>& fields);

    // Canvases of a higher order cover lower ones.
    int SortingOrder = 0;
    Vector2 ReferenceSize{1280, 720};
    // The camera that shows the canvas as part of its image, in its viewport and on its render target. If
    // null or inactive, the canvas is drawn over all cameras.
    Ref<Engine::Camera> Camera;
    // Whether keys and gamepads can reach things on this canvas. Off for canvases over the game itself, where
    // keys move the hero.
    bool TakesFocus = true;
    // If true, keys and gamepads can't select anything outside this canvas while it is the topmost one that
    // they can use. For windows, open lists and the like.
    bool TrapsFocus = false;
    // If false, things on this canvas ignore a tap that was meant for a button which has just vanished. See
    // `PointerSystem::IsStrayTap`.
    bool TakesStrayTaps = true;

    // The outermost canvas around this one, or itself.
    Canvas& Root();
    // Screen pixels per canvas unit.
    float Scale() const { return _scale; }
    // Converts between canvas and screen. To find a point of a camera's world on the canvas:
    //     Vector2 place = canvas.View().ScreenToWorld(camera.View().WorldToScreen(worldPoint));
    const CameraView& View() const { return _view; }
    // The area not hidden by notches, corners or the edges of a TV, in canvas units.
    Rect SafeArea() const;

    // Returns the topmost graphic that catches pointers at a point of the canvas; null if there is none.
    UiGraphic* GraphicAt(Vector2 point, std::uint32_t layerMask = ~0u);
    // Call this when graphics, groups or masks were added or removed, or their order has changed.
    void InvalidateTree() { _treeChanged = true; }

    // Whether the canvas is drawn as part of a camera's image.
    bool IsInCameraImage() const { return _isInCameraImage; }
    // False if the canvas's camera draws into a texture, where fingers can't reach it.
    bool IsDrawnToScreen() const { return !_target; }
    void Draw(RenderQueue& queue);
    // Adapts the canvas to the size of the screen, or of its camera's viewport.
    void FitToViewport();

    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    // Means "no group or mask" where an index into `_groups` or `_masks` is expected.
    static constexpr int None = -1;
    struct Group {
        const CanvasGroup* Source;
        int Outer;
        float Alpha;
    };
    struct Mask {
        const UiMask* Source;
        int Outer;
        // The mask's number in the render queue.
        int Number;
    };
    struct GraphicEntry {
        UiGraphic* Graphic;
        int Group;
        int Mask;
    };
    void ListTree();
    // Adds the canvas groups on `object` and above to `_groups`, as they fade and block this canvas, too.
    // Returns the index of the innermost one, or `None`.
    int ListGroupsAbove(const SceneObject* object);
    void List(SceneObject& object, int group, int mask);
    bool IsReachable(const GraphicEntry& entry, Vector2 point) const;

    CameraView _view;
    float _scale = 1;
    RenderTarget* _target = nullptr;
    bool _isInCameraImage = false;
    bool _treeChanged = true;
    // The active graphics on this canvas, in drawing order, and the groups and masks that affect them, outer
    // ones first. Valid until the tree changes.
    std::vector<GraphicEntry> _entries;
    std::vector<Group> _groups;
    std::vector<Mask> _masks;
};

}  // namespace Engine
