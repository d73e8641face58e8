#pragma once

#include "engine/data/Describe.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/RefField.h"
#include "engine/scene/SceneEvent.h"

namespace Engine {

template <class T, class... Needed>
struct ComponentRegistration {
    ComponentRegistration() {
        const TypeDescription& (*fields)() = nullptr;
        if constexpr (Described<T>) fields = &DescriptionOf<T>;
        RegisterComponentType(TypeOf<T>(), fields, {&TypeOf<Needed>()...});
    }
};

// Makes a component class available to templates by name, with the fields listed in its `Describe`. Use it
// once, in the class's .cpp file: REGISTER_COMPONENT(Door);
// If the class needs other components on the same object, list them too, so that templates without them are
// refused:
//     REGISTER_COMPONENT(Door, Rigidbody, SpriteRenderer);
#define REGISTER_COMPONENT(Class, ...) \
    static const ::Engine::ComponentRegistration<Class __VA_OPT__(, ) __VA_ARGS__> registered##Class

}  // namespace Engine
