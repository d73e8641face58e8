/*
 * Copies object trees in passes: `CopyTree` builds the objects and links each original to its
 * copy, `CopyValues` fills in the described fields, and `ForgetCopies` removes the links. Wiring
 * is a separate step that runs down a tree and hands each object its container.
 */
#include "engine/scene/Copies.h"

#include "engine/data/Describe.h"
#include "engine/scene/RefField.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Wiring.h"

#include <utility>

namespace Engine {

namespace {

std::unique_ptr<SceneObject> CopyTree(const SceneObject& original) {
    auto copy = std::make_unique<SceneObject>(original.Name());
    original.Copy = copy.get();
    copy->SetLayer(original.Layer());
    copy->SetActive(original.IsActiveSelf());
    copy->SetLocalPosition(original.LocalPosition());
    copy->SetLocalRotation(original.LocalRotation());
    copy->SetLocalScale(original.LocalScale());
    copy->Reserve(original.Components().size(), original.ChildCount());
    for (const auto& component : original.Components()) {
        Component& componentCopy = copy->Add(component->Type());
        component->Copy = &componentCopy;
        // New components start enabled, so only the disabled ones need a change.
        if (!component->IsEnabled()) componentCopy.SetEnabled(false);
    }
    for (std::size_t i = 0; i < original.ChildCount(); ++i) copy->Adopt(CopyTree(original.Child(i)));
    return copy;
}

// Runs only when the whole tree has been built, because a field may refer to an object that comes
// later in the tree. `OnCopying` runs on the original, just before its fields are read.
void CopyValues(const SceneObject& original, SceneCopyContext& context) {
    for (const auto& component : original.Components()) {
        const ComponentType& type = component->Type();
        component->Call(&ComponentHooks::OnCopying);
        if (type.Fields)
            type.Fields().Copy(static_cast<Component*>(component->Copy), component.get(), context);
    }
    for (std::size_t i = 0; i < original.ChildCount(); ++i) CopyValues(original.Child(i), context);
}

void ForgetCopies(const SceneObject& original) {
    original.Copy = nullptr;
    for (const auto& component : original.Components()) component->Copy = nullptr;
    for (std::size_t i = 0; i < original.ChildCount(); ++i) ForgetCopies(original.Child(i));
}

}  // namespace

SceneObject& Instantiate(const SceneObject& original, SceneObject& parent, Container& container) {
    return parent.Adopt(CopyOf(original), container);
}

SceneObject& Instantiate(const SceneObject& original) {
    SceneObject& parent = *original.Parent();
    return Instantiate(original, parent, Wiring::ContainerOf(parent));
}

std::unique_ptr<SceneObject> CopyOf(const SceneObject& original) {
    std::unique_ptr<SceneObject> copy = CopyTree(original);
    SceneCopyContext context;
    CopyValues(original, context);
    ForgetCopies(original);
    return copy;
}

// An object with a `Wiring` switches to that one's container, for itself and everything below. If
// a window in a scene has one, the window's children get the window's container, while its
// siblings keep the scene's.
void WireAll(SceneObject& object, Container& container) {
    auto* wiring = object.Get<Wiring>();
    object._container = wiring ? &wiring->GetOrCreateContainer(container) : &container;
    // Counts by index and asks for the size each time, since a `Construct` may add components
    // while this runs.
    for (std::size_t i = 0; i < object.Components().size(); ++i)
        object.Components()[i]->Wire(*object._container);
    for (std::size_t i = 0; i < object.ChildCount(); ++i) WireAll(object.Child(i), *object._container);
}

}  // namespace Engine
