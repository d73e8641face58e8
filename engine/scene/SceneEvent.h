#pragma once

#include "engine/data/FieldKind.h"
#include "engine/data/Json.h"
#include "engine/scene/Ref.h"

#include <string_view>
#include <vector>

namespace Engine {

class Component;
class SceneObject;
struct NamedMethod;

// A component, and one of its methods that templates can call.
struct ComponentMethod {
    Component* Owner = nullptr;
    const NamedMethod* Method = nullptr;
};
// Finds a method by component and name: "Door.Open". `Method` is null if there is none.
ComponentMethod FindMethod(const SceneObject& object, std::string_view name);

// An event of a component. Its template lists the methods to call, which may belong to any component:
//     "OnPress": [{"Target": "../Door", "Method": "Door.Open", "Argument": 2}]
// The method's class must list it in `Describe`: fields.Method<&Door::Open>("Open").
class SceneEvent {
public:
    // Calls the methods in order, except those whose component is gone.
    void Invoke() const;
    bool IsEmpty() const { return _calls.empty(); }

private:
    friend struct FieldKind<SceneEvent>;
    struct Call {
        Ref<Component> Target;
        const NamedMethod* Method = nullptr;
        Json Argument;
    };
    std::vector<Call> _calls;
};

template <>
struct FieldKind<SceneEvent> {
    static constexpr std::string_view Name = "event";
    static void Read(SceneEvent& value, const Json& json, FieldContext& context);
    static void Write(const SceneEvent& value, Json& json, FieldContext& context);
    static void Copy(SceneEvent& to, const SceneEvent& from, FieldContext& context);
};

}  // namespace Engine
