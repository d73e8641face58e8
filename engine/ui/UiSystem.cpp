#include "engine/ui/UiSystem.h"

#include "engine/graphics/Camera.h"
#include "engine/graphics/GraphicsContext.h"
#include "engine/graphics/RenderSystem.h"
#include "engine/scene/Loop.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/FocusSystem.h"
#include "engine/ui/LayoutGroup.h"
#include "engine/ui/PointerSystem.h"

#include <algorithm>

namespace Engine {

namespace {

void CallOnGroups(SceneObject& object, void (LayoutGroup::*method)(UiAxis), UiAxis axis) {
    for (const auto& component : object.Components()) {
        if (component->IsActive() && component->Type().Is(TypeOf<LayoutGroup>())) {
            (static_cast<LayoutGroup&>(*component).*method)(axis);
        }
    }
}

// Fits inner objects first, as a group needs the new sizes of its children before it can arrange them.
void Fit(SceneObject& object, UiAxis axis) {
    for (std::size_t i = 0; i < object.ChildCount(); ++i) {
        if (object.Child(i).IsActive()) Fit(object.Child(i), axis);
    }
    CallOnGroups(object, &LayoutGroup::FitSelf, axis);
}

void Arrange(SceneObject& object, UiAxis axis) {
    CallOnGroups(object, &LayoutGroup::FitSelf, axis);
    CallOnGroups(object, &LayoutGroup::ArrangeChildren, axis);
    for (std::size_t i = 0; i < object.ChildCount(); ++i) {
        if (object.Child(i).IsActive()) Arrange(object.Child(i), axis);
    }
}

int Depth(const SceneObject* object) {
    int depth = 0;
    while ((object = object->Parent())) ++depth;
    return depth;
}

}  // namespace

UiSystem::UiSystem(World& world) {
    // Create the systems that let players use things on a canvas.
    world.System<PointerSystem>();
    world.System<FocusSystem>();
    // Create the render system before subscribing to `Draw` below: cameras must draw before the canvases that
    // lie over them.
    auto& renderSystem = world.System<RenderSystem>();
    world.GetLoop()
        .BeforeDraw
        .Subscribe([this] {
            for (Canvas* canvas : Canvases()) canvas->FitToViewport();
            UpdateLayout();
        })
        .AddTo(_disposables);
    renderSystem.CameraDrawn.Subscribe([this](Camera* camera) { Draw(camera); }).AddTo(_disposables);
    world.GetLoop().Draw.Subscribe([this] { Draw(nullptr); }).AddTo(_disposables);
}

void UiSystem::Add(Canvas& canvas) { _canvases.push_back(&canvas); }

void UiSystem::Remove(Canvas& canvas) { std::erase(_canvases, &canvas); }

const std::vector<Canvas*>& UiSystem::Canvases() {
    // An insertion sort, as there are few canvases, nearly always in order already. Those with the same
    // `SortingOrder` keep their order: the later one covers the earlier.
    for (std::size_t i = 1; i < _canvases.size(); ++i) {
        for (std::size_t j = i; j > 0 && _canvases[j]->SortingOrder < _canvases[j - 1]->SortingOrder; --j) {
            std::swap(_canvases[j], _canvases[j - 1]);
        }
    }
    return _canvases;
}

UiGraphic* UiSystem::GraphicAt(Vector2 screenPoint, std::uint32_t layerMask) {
    const std::vector<Canvas*>& canvases = Canvases();
    for (auto canvas = canvases.rbegin(); canvas != canvases.rend(); ++canvas) {
        if (!(*canvas)->IsDrawnToScreen()) continue;
        if (UiGraphic* found = (*canvas)->GraphicAt((*canvas)->View().ScreenToWorld(screenPoint), layerMask))
            return found;
    }
    return nullptr;
}

void UiSystem::InvalidateLayout(SceneObject& object) {
    // Ignore sizes that the groups set themselves. List an object only once for several changes in a row.
    if (!_isLayingOut && (_changedObjects.empty() || _changedObjects.back() != Ref(object)))
        _changedObjects.push_back(&object);
}

void UiSystem::UpdateLayout() {
    if (_changedObjects.empty()) return;
    _isLayingOut = true;
    _objectsToArrange.clear();
    for (const Ref<SceneObject>& changedObject : _changedObjects) {
        SceneObject* object = changedObject.Get();
        if (!object) continue;
        // Groups depend on the size of their children, so a change affects all groups in an unbroken chain
        // above the object. Arranging the outermost one arranges them all.
        SceneObject* outermost = object->Get<LayoutGroup>() ? object : nullptr;
        for (SceneObject* ancestor = object->Parent(); ancestor && ancestor->Get<LayoutGroup>();
             ancestor = ancestor->Parent())
            outermost = ancestor;
        if (outermost && outermost->IsActive() && !std::ranges::count(_objectsToArrange, outermost))
            _objectsToArrange.push_back(outermost);
    }
    _changedObjects.clear();
    // Arrange outer groups first, as they set the size of inner ones.
    std::ranges::sort(_objectsToArrange, {}, Depth);
    for (SceneObject* object : _objectsToArrange) {
        for (UiAxis axis : {UiAxis::X, UiAxis::Y}) {
            Fit(*object, axis);
            Arrange(*object, axis);
        }
    }
    _isLayingOut = false;
}

void UiSystem::Draw(const Camera* camera) {
    if (!GraphicsContext::Current()) return;
    for (Canvas* canvas : Canvases()) {
        if (canvas->IsInCameraImage() ? canvas->Root().Camera.Get() == camera : !camera) canvas->Draw(_queue);
    }
}

}  // namespace Engine
