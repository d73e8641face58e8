#pragma once

#include "engine/inject/Container.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Template.h"
#include "game/Namespaces.h"

#include <stdexcept>
#include <string>

namespace Quarro {

// Makes copies of a template below a parent, wired by the container that the factory comes from, and hands
// out their component T. Bind one for each kind: `container.Bind<ParentedFactory<Decoration>>()`.
template <class T>
class ParentedFactory {
public:
    void Construct(Container& container) { _container = &container; }

    T& Create(const Template* original, SceneObject& parent) const {
        if (!original) Refuse("no template was given");
        return ComponentOf(original->Instantiate(parent, *_container));
    }
    // Copies an object of the scene, such as the hidden first entry of a list.
    T& Create(const Ref<SceneObject>& original, SceneObject& parent) const {
        if (!original) Refuse("no template was given");
        return ComponentOf(Instantiate(*original, parent, *_container));
    }

private:
    static T& ComponentOf(SceneObject& copy) {
        T* component = copy.Get<T>();
        if (component) return *component;
        copy.DestroyNow();
        Refuse("the template has no such component");
    }
    [[noreturn]] static void Refuse(const char* reason) {
        throw std::logic_error("can't create " + std::string(TypeName<T>()) + ": " + reason);
    }

    Container* _container = nullptr;
};

}  // namespace Quarro
