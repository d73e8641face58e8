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
        .Add("KeepsFocus", &Canvas::KeepsFocus)
        .Add("TakesStrayTaps", &Canvas::TakesStrayTaps);
}

void Canvas::OnCreated() {
    // Elements created before this canvas may have found one further up, so have them look again.
    Object().ForEach<UiElement>(true,
                                [](UiElement& element) { element.Call(&ComponentHooks::OnParentChanged); });
}

void Canvas::OnEnabled() {
    GetWorld().System<UiSystem>().Add(*this);
    FitScreen();
}

void Canvas::OnDisabled() { GetWorld().System<UiSystem>().Remove(*this); }

Canvas& Canvas::Root() {
    Canvas* root = this;
    for (SceneObject* above = Object().Parent(); above; above = above->Parent()) {
        if (auto* canvas = above->Get<Canvas>()) root = canvas;
    }
    return *root;
}

void Canvas::FitScreen() {
    Canvas& root = Root();
    if (&root != this) {
        root.FitScreen();
        _view = root._view;
        _scale = root._scale;
        _target = root._target;
        _isOnCamera = root._isOnCamera;
        return;
    }
    Engine::Camera* camera = Camera.Get();
    _isOnCamera = camera && camera->IsActive();
    _target = _isOnCamera ? camera->Target.get() : nullptr;
    Window* window = Window::Current();
    Vector2 screen = window ? Vector2(window->Size().Value()) : ReferenceSize;
    _view.Viewport = {0, 0, 1, 1};
    if (_isOnCamera) {
        CameraView seen = camera->View();
        _view.Viewport = seen.Viewport;
        screen = seen.ScreenSize;
    }
    Vector2 available = screen * _view.Viewport.Size();
    if (available.X <= 0 || available.Y <= 0) return;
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
    Rect whole = _view.WorldRect();
    Window* window = Window::Current();
    if (!window || _target) return whole;
    Rect safe = window->SafeArea();
    Vector2 min = _view.ScreenToWorld(safe.Min()), max = _view.ScreenToWorld(safe.Max());
    return Rect::MinMax({std::max(min.X, whole.X), std::max(min.Y, whole.Y)},
                        {std::min(max.X, whole.Max().X), std::min(max.Y, whole.Max().Y)});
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
    int above = ListGroupsAbove(object->Parent());
    auto* group = object->Get<CanvasGroup>();
    if (!group || !group->IsActive()) return above;
    _groups.push_back({group, above, 1});
    return static_cast<int>(_groups.size()) - 1;
}

void Canvas::List(SceneObject& object, int group, int mask) {
    int inner = mask;
    const std::size_t first = _entries.size();
    for (const auto& component : object.Components()) {
        if (!component->IsActive()) continue;
        const ComponentType& type = component->Type();
        if (type.Is(TypeOf<CanvasGroup>())) {
            _groups.push_back({static_cast<const CanvasGroup*>(component.get()), group, 1});
            group = static_cast<int>(_groups.size()) - 1;
            // The group also applies to the object's graphics that come before it among the components.
            for (std::size_t i = first; i < _entries.size(); ++i) _entries[i].Group = group;
        } else if (type.Is(TypeOf<UiMask>())) {
            _masks.push_back({static_cast<const UiMask*>(component.get()), mask, 0});
            inner = static_cast<int>(_masks.size()) - 1;
        } else if (type.Is(TypeOf<UiGraphic>())) {
            // An object's own graphics aren't clipped by its own mask.
            _entries.push_back({static_cast<UiGraphic*>(component.get()), group, mask});
        }
    }
    for (std::size_t i = 0; i < object.ChildCount(); ++i) {
        SceneObject& child = object.Child(i);
        if (child.IsActive() && !child.Get<Canvas>()) List(child, group, inner);
    }
}

void Canvas::Draw(RenderQueue& queue) {
    if (_treeChanged) ListTree();
    queue.Begin(_view);
    // Outer groups come first in the list, so their opacity is already up to date.
    for (Group& group : _groups) {
        group.Alpha = group.Source->Alpha * (group.Outer == None ? 1 : _groups[group.Outer].Alpha);
    }
    for (Mask& mask : _masks) {
        mask.Number = queue.AddMask(mask.Outer == None ? 0 : _masks[mask.Outer].Number);
        Look look;
        look.Mask = mask.Number;
        look.Side = MaskSide::Shape;
        queue.AddQuads(look, PlainQuad(mask.Source->Area().Local()), mask.Source->Object().ToWorld());
    }
    for (const Entry& entry : _entries) {
        float alpha = entry.Group == None ? 1 : _groups[entry.Group].Alpha;
        if (alpha * entry.Graphic->Color.A <= 0) continue;
        entry.Graphic->Draw({queue, alpha, entry.Mask == None ? 0 : _masks[entry.Mask].Number});
    }
    queue.Draw(_target);
}

UiGraphic* Canvas::GraphicAt(Vector2 point, std::uint32_t layerMask) {
    if (_treeChanged) ListTree();
    for (auto entry = _entries.rbegin(); entry != _entries.rend(); ++entry) {
        bool isOnLayer = layerMask >> entry->Graphic->Object().Layer() & 1;
        if (isOnLayer && IsReachable(*entry, point)) return entry->Graphic;
    }
    return nullptr;
}

bool Canvas::IsReachable(const Entry& entry, Vector2 point) const {
    if (!entry.Graphic->CatchesPointer || !entry.Graphic->Area().Contains(point)) return false;
    for (int group = entry.Group; group != None; group = _groups[group].Outer) {
        if (!_groups[group].Source->CatchesPointer) return false;
    }
    for (int mask = entry.Mask; mask != None; mask = _masks[mask].Outer) {
        if (!_masks[mask].Source->Area().Contains(point)) return false;
    }
    return true;
}

}  // namespace Engine
