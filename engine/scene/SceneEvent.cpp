/*
 * Reads, copies and fires the lists of component methods that templates attach to events. Reading
 * turns each JSON entry into a target reference, a method and a checked argument, so firing only
 * has to resolve the reference and call. Copying keeps the methods but redirects the targets.
 */
#include "engine/scene/SceneEvent.h"

#include "engine/data/DataError.h"
#include "engine/data/Describe.h"
#include "engine/scene/RefField.h"
#include "engine/scene/World.h"

namespace Engine {

// "Door.Open" splits at index 4 into type `Door` and method `Open`. The first described component
// with that type name decides: if it lacks the method, `Method` is null and later components
// aren't tried.
ComponentMethod FindMethod(const SceneObject& object, std::string_view name) {
    std::size_t dot = name.find('.');
    for (const auto& component : object.Components()) {
        const ComponentType& type = component->Type();
        if (dot != std::string_view::npos && type.Name == name.substr(0, dot) && type.Fields)
            return {component.get(), type.Fields().FindMethod(name.substr(dot + 1))};
    }
    return {};
}

void SceneEvent::Invoke() const {
    // Safe even if a method destroys the component that holds this event: the component's memory is only
    // freed when the frame is done.
    for (std::size_t i = 0; i < _calls.size(); ++i) {
        // Resolved just before each call, so a target destroyed by an earlier call of this same
        // loop is skipped.
        Component* target = _calls[i].Target.Get();
        if (!target) continue;
        World::RunAndLogErrors(*target, [&] { _calls[i].Method->Call(target, _calls[i].Argument); });
    }
}

void FieldKind<SceneEvent>::Read(SceneEvent& value, const Json& json, FieldContext& context) {
    value._calls.clear();
    if (json.IsNull()) return;
    ReadItems(json, [&](const Json& item) {
        SceneObject& object = context.As<SceneReadContext>().FindOrThrow(item.At("Target").AsText());
        const std::string& methodName = item.At("Method").AsText();
        if (methodName.find('.') == std::string::npos)
            throw DataError("expected \"Component.Method\", found \"" + methodName + "\"");
        ComponentMethod found = FindMethod(object, methodName);
        SceneEvent::Call call{found.Owner, found.Method, {}};
        if (!call.Method) ThrowNotFound(object, methodName);
        if (const Json* argument = item.Find("Argument")) call.Argument = *argument;
        call.Method->Check(call.Argument);
        value._calls.push_back(std::move(call));
    });
}

void FieldKind<SceneEvent>::Write(const SceneEvent& value, Json& json, FieldContext&) {
    if (!value.IsEmpty()) ThrowNotWritable();
    json = Json();
}

void FieldKind<SceneEvent>::Copy(SceneEvent& to, const SceneEvent& from, FieldContext&) {
    to._calls = from._calls;
    for (SceneEvent::Call& call : to._calls) {
        // A target that isn't being copied stays as it is; a destroyed one becomes null, which
        // `Invoke` skips.
        call.Target = static_cast<Component*>(SceneCopyContext::Translate(call.Target.Get()));
    }
}

}  // namespace Engine
