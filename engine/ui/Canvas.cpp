/*
 * Lays out a canvas for its screen or camera, and draws and hit-tests the graphics on it.
 * `ListTree` flattens the objects into lists of graphics, groups and masks, which `Draw` and
 * `GraphicAt` share and rebuild only after `InvalidateTree`. Entries refer to groups and masks by
 * index, and each of those to its next outer one, so a chain can be followed outwards. A canvas
 * inside another takes its view, scale and target from the outermost one but keeps its own lists.
 */
#include "engine/ui/Canvas.h"

#include "engine/graphics/Camera.h"
#include "engine/graphics/RenderQueue.h"
#include "engine/graphics/Window.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/UiGraphic.h"
#include "engine/ui/UiMask.h"
#include "engine/ui/UiSystem.h"

#include <algorithm>

namespace Engine {

REGISTER_COMPONENT(Canvas);

void Canvas::Describe(Description<Canvas>& fields) {
    fields.Add("SortingOrder", &Canvas::SortingOrder)
        .Add("ReferenceSize", &Canvas::ReferenceSize)
        .Add("Camera", &Canvas::Camera)
        .Add("TakesFocus", &Canvas::TakesFocus)
        .Add("TrapsFocus", &Canvas::TrapsFocus)
        .Add("TakesStrayTaps", &Canvas::TakesStrayTaps);
}

void Canvas::OnCreated() {
    // Elements created before this canvas may have found one further up, so have them look again.
    Object().ForEachBelow<UiElement>(
        true, [](UiElement& element) { element.Call(&ComponentHooks::OnParentChanged); });
}

void Canvas::OnEnabled() {
    GetWorld().System<UiSystem>().Add(*this);
    FitToViewport();
}

void Canvas::OnDisabled() { GetWorld().System<UiSystem>().Remove(*this); }

// Goes on to the top instead of stopping at the first canvas found, so canvases nested several
// deep share one root.
Canvas& Canvas::Root() {
    Canvas* root = this;
    for (SceneObject* ancestor = Object().Parent(); ancestor; ancestor = ancestor->Parent()) {
        if (auto* canvas = ancestor->Get<Canvas>()) root = canvas;
    }
    return *root;
}

void Canvas::FitToViewport() {
    Canvas& root = Root();
    if (&root != this) {
        // The root is fitted first, so the values copied here are current whichever canvas is
        // asked first.
        root.FitToViewport();
        _view = root._view;
        _scale = root._scale;
        _target = root._target;
        _isInCameraImage = root._isInCameraImage;
        return;
    }
    Engine::Camera* camera = Camera.Get();
    _isInCameraImage = camera && camera->IsActive();
    _target = _isInCameraImage ? camera->Target.get() : nullptr;
    Window* window = Window::Current();
    // Without a window or an active camera, the canvas gets exactly its reference size and a scale
    // of 1.
    Vector2 screen = window ? Vector2(window->Size().Value()) : ReferenceSize;
    _view.Viewport = {0, 0, 1, 1};
    if (_isInCameraImage) {
        CameraView cameraView = camera->View();
        _view.Viewport = cameraView.Viewport;
        screen = cameraView.ScreenSize;
    }
    Vector2 available = screen * _view.Viewport.Size();
    // Keeps the previous scale and size when there is no room, as a scale of 0 would make the
    // division below fail.
    if (available.X <= 0 || available.Y <= 0) return;
    // The smaller ratio keeps the whole reference area visible, and the other direction gets the
    // spare room. For 1280 x 720 on a screen of 1920 x 1440, the scale is min(1.5, 2) = 1.5 and
    // the canvas becomes 1280 x 960.
    _scale = std::min(available.X / ReferenceSize.X, available.Y / ReferenceSize.Y);
    Vector2 size = available / _scale;
    _view.OrthographicSize = size.Y / 2;
    _view.ScreenSize = screen;
    _view.Position = Object().Position().XY();
    if (Area().Size() != size) {
        Area().SetAnchors({0, 0}, {0, 0});
        Area().SetSizeDelta(size);
    }
}

Rect Canvas::SafeArea() const {
    Rect canvasRect = _view.WorldRect();
    Window* window = Window::Current();
    // The window's safe area says nothing about a texture, so there the whole canvas counts.
    if (!window || _target) return canvasRect;
    Rect safeArea = window->SafeArea();
    Vector2 min = _view.ScreenToWorld(safeArea.Min()), max = _view.ScreenToWorld(safeArea.Max());
    return Rect::MinMax({std::max(min.X, canvasRect.X), std::max(min.Y, canvasRect.Y)},
                        {std::min(max.X, canvasRect.Max().X), std::min(max.Y, canvasRect.Max().Y)});
}

void Canvas::ListTree() {
    _treeChanged = false;
    _entries.clear();
    _groups.clear();
    _masks.clear();
    List(Object(), ListGroupsAbove(Object().Parent()), None);
}

int Canvas::ListGroupsAbove(const SceneObject* object) {
    if (!object) return None;
    // The recursion comes before the group is added, so outer groups get lower indices. `Draw`
    // relies on this order.
    int outer = ListGroupsAbove(object->Parent());
    auto* group = object->Get<CanvasGroup>();
    if (!group || !group->IsActive()) return outer;
    _groups.push_back({group, outer, 1});
    return static_cast<int>(_groups.size()) - 1;
}

void Canvas::List(SceneObject& object, int group, int mask) {
    int innerMask = mask;
    const std::size_t firstOwnEntry = _entries.size();
    for (const auto& component : object.Components()) {
        if (!component->IsActive()) continue;
        const ComponentType& type = component->Type();
        if (type.Is(TypeOf<CanvasGroup>())) {
            _groups.push_back({static_cast<const CanvasGroup*>(component.get()), group, 1});
            group = static_cast<int>(_groups.size()) - 1;
            // The group also applies to the object's graphics that come before it among the components.
            for (std::size_t i = firstOwnEntry; i < _entries.size(); ++i) _entries[i].Group = group;
        } else if (type.Is(TypeOf<UiMask>())) {
            _masks.push_back({static_cast<const UiMask*>(component.get()), mask, 0});
            innerMask = static_cast<int>(_masks.size()) - 1;
        } else if (type.Is(TypeOf<UiGraphic>())) {
            // An object's own graphics aren't clipped by its own mask.
            _entries.push_back({static_cast<UiGraphic*>(component.get()), group, mask});
        }
    }
    for (std::size_t i = 0; i < object.ChildCount(); ++i) {
        SceneObject& child = object.Child(i);
        // A canvas further down is skipped with everything below it, because it lists its own
        // tree.
        if (child.IsActive() && !child.Get<Canvas>()) List(child, group, innerMask);
    }
}

void Canvas::Draw(RenderQueue& queue) {
    if (_treeChanged) ListTree();
    queue.Begin(_view);
    // Outer groups come first in the list, so their opacity is already up to date.
    for (Group& group : _groups) {
        // A group at 0.5 inside one at 0.4 ends up at 0.2. The value is read from the component at
        // each draw, so fading needs no `InvalidateTree`.
        group.Alpha = group.Source->Alpha * (group.Outer == None ? 1 : _groups[group.Outer].Alpha);
    }
    for (Mask& mask : _masks) {
        // Outer masks also come first, so their numbers for this frame are set before inner ones
        // use them. Number 0 means no mask.
        mask.Number = queue.AddMask(mask.Outer == None ? 0 : _masks[mask.Outer].Number);
        DrawOptions options;
        options.Mask = mask.Number;
        options.MaskRole = MaskRole::Shape;
        queue.AddQuads(options, PlainQuad(mask.Source->Area().LocalBounds()),
                       mask.Source->Object().LocalToWorld());
    }
    for (const GraphicEntry& entry : _entries) {
        float alpha = entry.Group == None ? 1 : _groups[entry.Group].Alpha;
        // Only drawing is skipped: a fully transparent graphic can still be found by `GraphicAt`.
        if (alpha * entry.Graphic->Color.A <= 0) continue;
        entry.Graphic->Draw({queue, alpha, entry.Mask == None ? 0 : _masks[entry.Mask].Number});
    }
    queue.Draw(_target);
}

UiGraphic* Canvas::GraphicAt(Vector2 point, std::uint32_t layerMask) {
    if (_treeChanged) ListTree();
    // Goes backwards through the drawing order, as what is drawn last lies on top.
    for (auto entry = _entries.rbegin(); entry != _entries.rend(); ++entry) {
        // The shift is done before the `&`, so a graphic on layer 3 is tested against bit 3 of the
        // mask.
        bool isOnLayer = layerMask >> entry->Graphic->Object().Layer() & 1;
        if (isOnLayer && IsReachable(*entry, point)) return entry->Graphic;
    }
    return nullptr;
}

bool Canvas::IsReachable(const GraphicEntry& entry, Vector2 point) const {
    if (!entry.Graphic->CatchesPointer || !entry.Graphic->Area().Contains(point)) return false;
    // One group that lets pointers through is enough to rule the graphic out, even if groups
    // further in catch them. Likewise, the point must lie within all masks of the chain.
    for (int group = entry.Group; group != None; group = _groups[group].Outer) {
        if (!_groups[group].Source->CatchesPointer) return false;
    }
    for (int mask = entry.Mask; mask != None; mask = _masks[mask].Outer) {
        if (!_masks[mask].Source->Area().Contains(point)) return false;
    }
    return true;
}

}  // namespace Engine
