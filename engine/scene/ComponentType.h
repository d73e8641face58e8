#pragma once

#include "engine/base/TypeKey.h"
#include "engine/data/Description.h"
#include "engine/flow/RunningFields.h"
#include "engine/inject/Container.h"
#include "engine/scene/Component.h"

#include <optional>
#include <string_view>
#include <type_traits>
#include <vector>

namespace Engine {

class TypeDescription;

// What the engine knows about a component class.
struct ComponentType {
    // The class's full name and its last part: "Quarro::Mechanics::Door", "Door".
    std::string_view FullName;
    std::string_view Name;
    const ComponentType* Base = nullptr;
    // Null if the class is abstract.
    Component* (*Constructor)() = nullptr;
    std::size_t Size = 0;
    // Calls `Construct`; null if the class has none.
    void (*Inject)(Component&, Container&) = nullptr;
    ComponentHooks Hooks;
    // The fields that templates can set; null if the class isn't registered or describes none.
    mutable const TypeDescription& (*Fields)() = nullptr;
    // The components that this one needs on the same object.
    mutable std::vector<const ComponentType*> NeededTypes;
    // The fields that may hold something running, such as a subscription, which must end with the component.
    // They end in this order, `UntilDestroyed` first. Not set until the first component of this class is
    // created.
    mutable std::optional<std::vector<RunningField>> FieldsToEnd;

    Component* Create() const;
    bool Is(const ComponentType& other) const {
        for (const ComponentType* type = this; type; type = type->Base) {
            if (type == &other) return true;
        }
        return false;
    }

    // Returns the component class that templates call by this name, or null if there is none.
    static const ComponentType* Find(std::string_view name);
};

template <class T>
const ComponentType& TypeOf();

// Base of every component class: `class Door : public ComponentOf<Door, Mechanic>`. Tells the engine the
// class, its base class, and the hooks that it overrides.
template <class Self, class BaseClass = Component>
class ComponentOf : public BaseClass {
public:
    using ComponentClass = Self;
    using Base = BaseClass;
    const ComponentType& Type() const override { return TypeOf<Self>(); }
};

template <class T>
ComponentType MakeComponentType() {
    static_assert(std::is_same_v<typename T::ComponentClass, T>, "derive with ComponentOf<ThisClass, Base>");
    ComponentType type;
    type.FullName = TypeName<T>();
    type.Name = type.FullName.substr(type.FullName.rfind(':') + 1);
    if constexpr (!std::is_same_v<typename T::Base, Component>) type.Base = &TypeOf<typename T::Base>();
    if constexpr (!std::is_abstract_v<T>) type.Constructor = []() -> Component* { return new T; };
    type.Size = sizeof(T);
    static_assert(Injectable<T>, "a class has one Construct, and it is public");
    if constexpr (requires { &T::Construct; }) {
        type.Inject = [](Component& component, Container& container) {
            container.Inject(static_cast<T&>(component));
        };
    }
    type.Hooks = ComponentHooks::Of<T>();
    return type;
}

template <class T>
const ComponentType& TypeOf() {
    static const ComponentType type = MakeComponentType<T>();
    return type;
}

// Called by `REGISTER_COMPONENT`. Throws if the name is taken.
void RegisterComponentType(const ComponentType& type, const TypeDescription& (*fields)(),
                           std::vector<const ComponentType*> neededTypes);

}  // namespace Engine
