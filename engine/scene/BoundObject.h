#pragma once

#include "engine/scene/Template.h"
#include "engine/scene/World.h"

#include <memory>
#include <stdexcept>
#include <string>

namespace Engine {

// Wires `object` and adds it to the scene or window that the container belongs to. If the container belongs
// to the whole app, the object stays when scenes change.
SceneObject& AddBoundObject(Container& container, std::unique_ptr<SceneObject> object);

// For binding a component on a new object of its own:
//     container.Bind<TouchManager>().From(CreateOnNewObject<TouchManager>).AtStart();
template <class T>
T& CreateOnNewObject(Container& container) {
    auto object = std::make_unique<SceneObject>(std::string(TypeOf<T>().Name));
    T& component = object->Add<T>();
    AddBoundObject(container, std::move(object));
    return component;
}

// For binding a component on a copy of a template, which must have such a component:
//     container.Bind<TouchManager>().From(CopyFactory<TouchManager>(pattern)).AtStart();
template <class T>
auto CopyFactory(std::shared_ptr<const Template> pattern) {
    return [pattern = std::move(pattern)](Container& container) -> T& {
        T* component = AddBoundObject(container, CopyOf(pattern->Root())).template GetBelow<T>(true);
        if (!component) throw std::runtime_error("the template has no " + std::string(TypeOf<T>().Name));
        return *component;
    };
}

}  // namespace Engine
