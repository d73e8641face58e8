#include "engine/ui/UiSystem.h"

#include "engine/graphics/GraphicsContext.h"
#include "engine/graphics/RenderSystem.h"
#include "engine/scene/Loop.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/LayoutGroup.h"

#include <algorithm>

namespace Engine {

namespace {

void Arrange(SceneObject& object, UiAxis axis) {
    auto forGroups = [&](void (LayoutGroup::*rule)(UiAxis)) {
        for (const auto& component : object.Components()) {
            if (component->IsActive() && component->Type().Is(TypeOf<LayoutGroup>())) {
                (static_cast<LayoutGroup&>(*component).*rule)(axis);
            }
        }
    };
    forGroups(&LayoutGroup::FitSelf);
    forGroups(&LayoutGroup::ArrangeChildren);
    for (std::size_t i = 0; i < object.ChildCount(); ++i) {
        if (object.Child(i).IsActive()) Arrange(object.Child(i), axis);
    }
}

}  // namespace

UiSystem::UiSystem(World& world) {
    // Cameras come first: canvases lie over what they show.
    world.System<RenderSystem>();
    _disposables.Add(world.GetLoop().Draw.Subscribe([this] { Draw(); }));
}

void UiSystem::Add(Canvas& canvas) { _canvases.push_back(&canvas); }

void UiSystem::Remove(Canvas& canvas) { std::erase(_canvases, &canvas); }

const std::vector<Canvas*>& UiSystem::Canvases() {
    // Few and nearly always in order already. Of equals, the later one covers the earlier.
    for (std::size_t i = 1; i < _canvases.size(); ++i) {
        for (std::size_t j = i; j > 0 && _canvases[j]->SortingOrder < _canvases[j - 1]->SortingOrder; --j) {
            std::swap(_canvases[j], _canvases[j - 1]);
        }
    }
    return _canvases;
}

UiGraphic* UiSystem::GraphicAt(Vector2 screenPoint) {
    const std::vector<Canvas*>& canvases = Canvases();
    for (auto canvas = canvases.rbegin(); canvas != canvases.rend(); ++canvas) {
        if (UiGraphic* found = (*canvas)->GraphicAt((*canvas)->View().ScreenToWorld(screenPoint)))
            return found;
    }
    return nullptr;
}

void UiSystem::ChangeLayout(SceneObject& object) {
    // Sizes set by the groups themselves are no news.
    if (!_isLayingOut) _changed.push_back(&object);
}

void UiSystem::LayOut() {
    if (_changed.empty()) return;
    _isLayingOut = true;
    for (std::size_t i = 0; i < _changed.size(); ++i) {
        SceneObject* object = _changed[i].Get();
        if (!object) continue;
        // Wishes go up through groups without a gap; the outermost one arranges all below.
        LayoutGroup* outermost = object->Get<LayoutGroup>();
        for (SceneObject* above = object->Parent(); above; above = above->Parent()) {
            auto* group = above->Get<LayoutGroup>();
            if (!group) break;
            outermost = group;
        }
        if (!outermost || !outermost->Object().IsActive()) continue;
        for (UiAxis axis : {UiAxis::X, UiAxis::Y}) Arrange(outermost->Object(), axis);
    }
    _changed.clear();
    _isLayingOut = false;
}

void UiSystem::Draw() {
    for (Canvas* canvas : Canvases()) canvas->FitScreen();
    LayOut();
    if (!GraphicsContext::Current()) return;
    for (Canvas* canvas : Canvases()) canvas->Draw(_queue);
}

}  // namespace Engine
