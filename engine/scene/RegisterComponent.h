#pragma once

#include "engine/data/Describe.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/RefField.h"
#include "engine/scene/SceneEvent.h"

namespace Engine {

// Makes a component class known to templates by its name, with the fields that its `Describe` lists. Stands
// once, in the class's .cpp file: REGISTER_COMPONENT(Door);
template <class T>
struct ComponentRegistration {
    ComponentRegistration() {
        const TypeDescription& (*fields)() = nullptr;
        if constexpr (Described<T>) fields = &DescriptionOf<T>;
        RegisterComponentType(TypeOf<T>(), fields);
    }
};

#define REGISTER_COMPONENT(Class) static const ::Engine::ComponentRegistration<Class> registered##Class

}  // namespace Engine
