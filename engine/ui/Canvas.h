#pragma once

#include "engine/graphics/CameraView.h"
#include "engine/ui/UiElement.h"

#include <vector>

namespace Engine {

class CanvasGroup;
class RenderQueue;
class UiGraphic;
class UiMask;

// A surface over the whole screen on which windows are drawn, above all that cameras show. A canvas below
// another one is a part of it that has an order of its own.
//
// It is at least as large as `ReferenceSize`, whatever the screen's form, and the same thing has about the
// same size on every screen.
class Canvas : public ComponentOf<Canvas, UiElement> {
public:
    static void Describe(Description<Canvas>& fields);

    // Canvases of a higher order cover lower ones.
    int SortingOrder = 0;
    Vector2 ReferenceSize{1280, 720};

    // The outermost canvas above, or itself.
    Canvas& Root();
    // Pixels of the screen a canvas unit takes.
    float Scale() const { return _scale; }
    // The way between this canvas and the screen.
    const CameraView& View() const { return _view; }

    // The topmost graphic at a point of the canvas that catches pointers; null if there is none.
    UiGraphic* GraphicAt(Vector2 point);
    // What is on it has changed, or its order.
    void ChangeTree() { _treeChanged = true; }

    void Draw(RenderQueue& queue);
    // Takes the size of the screen.
    void FitScreen();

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
    void List(SceneObject& object, int group, int mask);
    bool IsReachable(const Entry& entry, Vector2 point) const;

    CameraView _view;
    float _scale = 1;
    bool _treeChanged = true;
    // In drawing order. Valid until the tree changes.
    std::vector<Entry> _entries;
    std::vector<Group> _groups;
    std::vector<Mask> _masks;
};

}  // namespace Engine
