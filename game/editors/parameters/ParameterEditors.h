#pragma once

#include "engine/scene/RefField.h"
#include "game/content/objects/ObjectParameter.h"

#include <string_view>
#include <vector>

// Helpers for all parameter editors: those in `ObjectParametersPanel` and those in `OverlayEditorsWindow`.
namespace Quarro {

// The template for one type of editor. It is copied for each parameter that asks for this type.
template <class Editor>
struct EditorEntry {
    static void Describe(Description<EditorEntry>& fields) {
        fields.Add("Type", &EditorEntry::Type).Add("Editor", &EditorEntry::Template);
    }

    ParameterEditorTypeEnum Type = ParameterEditorTypeEnum::None;
    Ref<Editor> Template;

    bool operator==(const EditorEntry&) const = default;
};

// Returns the template for the type of editor that the parameter's constraints ask for. Null if there is
// none, or if the parameter has no constraints.
template <class Editor>
Editor* FindEditorTemplate(const std::vector<EditorEntry<Editor>>& entries,
                           const ObjectParameter& parameter) {
    if (!parameter.Constraints) return nullptr;
    for (const EditorEntry<Editor>& entry : entries) {
        if (entry.Type == parameter.Constraints->EditorType) return entry.Template.Get();
    }
    return nullptr;
}

// Reads the constraint `name` into `value`. Leaves `value` unchanged if the constraint is missing or can't be
// read as a `T`. The parameter must have constraints.
template <class T>
void ReadConstraint(const ObjectParameter& parameter, const char* name, T& value) {
    T found{};
    if (parameter.Constraints->TryGet(name, found)) value = found;
}

// Log why the parameter can't be edited: its type doesn't suit the editor, or its constraints are invalid.
// `editor` is the name of the editor's class. `acceptedTypes` are the names of the parameter classes that it
// can edit.
void LogInvalidType(const ObjectParameter& parameter, std::string_view editor,
                    const std::vector<std::string_view>& acceptedTypes);
void LogInvalidConstraints(const ObjectParameter& parameter);

// Returns the parameter cast to `T`, the only type that the editor accepts. If the parameter has a different
// type, logs an error and returns null.
template <class T>
T* CastParameter(ObjectParameter& parameter, std::string_view editor) {
    auto* result = dynamic_cast<T*>(&parameter);
    if (!result) LogInvalidType(parameter, editor, {TypeName<T>()});
    return result;
}

}  // namespace Quarro
