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

// A method of an object's component that content can call.
struct FoundMethod {
    Component* Owner = nullptr;
    const NamedMethod* Method = nullptr;
};
// By component and method: "Door.Open". No method if there is none.
FoundMethod FindMethod(const SceneObject& object, std::string_view name);

// Something that happens to a component and that its template wires to methods of others:
//     "OnPress": [{"Target": "../Door", "Method": "Door.Open", "Argument": 2}]
// A method can be wired if its class lists it in `Describe`: fields.Method<&Door::Open>("Open").
class SceneEvent {
public:
    // Calls them in order, as far as their owners are still there.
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
