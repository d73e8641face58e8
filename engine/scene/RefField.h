#pragma once

#include "engine/data/FieldKind.h"
#include "engine/scene/SceneObject.h"

// References between the objects of one template. In JSON they are paths from the object that holds the
// field: "Body/Leaf", "../Door", "." for itself.

namespace Engine {

// Used while a template is read. `Holder` is the object whose component is being read.
struct SceneReadContext : FieldContext {
    SceneObject* Holder = nullptr;

    // Throws a `DataError` if the path leads nowhere.
    SceneObject& FindOrThrow(const std::string& path) const;
};

// Used while objects are copied: references between them must lead to the copies.
struct SceneCopyContext : FieldContext {
    // Returns the copy if the original is being copied too, otherwise the original.
    static Referable* Translate(Referable* original) {
        return original && original->Copy ? original->Copy : original;
    }
};

// Throws a `DataError`: the object has no component or method of this name.
[[noreturn]] void ThrowNotFound(const SceneObject& object, std::string_view missing);
// Throws a `DataError`: references to scene objects can be read from JSON, but not written.
[[noreturn]] void ThrowNotWritable();

template <class T>
struct FieldKind<Ref<T>> {
    static constexpr std::string_view Name = "reference";

    static void Read(Ref<T>& value, const Json& json, FieldContext& context) {
        value = nullptr;
        if (json.IsNull() || json.AsText().empty()) return;
        SceneObject& object = context.As<SceneReadContext>().FindOrThrow(json.AsText());
        if constexpr (std::is_same_v<T, SceneObject>) {
            value = &object;
        } else {
            value = object.Get<T>();
            if (!value) ThrowNotFound(object, TypeOf<T>().Name);
        }
    }
    static void Write(const Ref<T>& value, Json& json, FieldContext&) {
        if (value) ThrowNotWritable();
        json = Json();
    }
    static void Copy(Ref<T>& to, const Ref<T>& from, FieldContext&) {
        to = static_cast<T*>(SceneCopyContext::Translate(from.Get()));
    }
};

}  // namespace Engine
