#pragma once

#include "engine/scene/RefField.h"
#include "game/content/objects/ObjectParameter.h"

#include <string_view>
#include <vector>

// Shared by all parameter editors, whether in a panel or on the level itself.
namespace Quarro {

// The template of the editor for one type of parameter. The window that shows the editors copies it.
template <class Editor>
struct EditorEntry {
    static void Describe(Description<EditorEntry>& fields) {
        fields.Add("Type", &EditorEntry::Type).Add("Editor", &EditorEntry::Template);
    }

    ParameterEditorTypeEnum Type = ParameterEditorTypeEnum::None;
    Ref<Editor> Template;

    bool operator==(const EditorEntry&) const = default;
};

// Returns the first editor of the type that the parameter asks for; null if there is none, or no constraints.
template <class Editor>
Editor* FindEditor(const std::vector<EditorEntry<Editor>>& entries, const ObjectParameter& parameter) {
    if (!parameter.Constraints) return nullptr;
    for (const EditorEntry<Editor>& entry : entries) {
        if (entry.Type == parameter.Constraints->EditorType) return entry.Template.Get();
    }
    return nullptr;
}

// Reads a constraint into `value`, which stays unchanged if there is none of that type.
template <class T>
void ReadConstraint(const ObjectParameter& parameter, const char* name, T& value) {
    T found{};
    if (parameter.Constraints->TryGet(name, found)) value = found;
}

// Log a fault of the object that has the parameter. `editor` and `accepted` are class names.
void LogInvalidType(const ObjectParameter& parameter, std::string_view editor,
                    const std::vector<std::string_view>& accepted);
void LogInvalidConstraints(const ObjectParameter& parameter);

// Casts the parameter to the type that an editor needs. Logs an error and returns null if it isn't one.
template <class Kind>
Kind* Expect(ObjectParameter& parameter, std::string_view editor) {
    auto* expected = dynamic_cast<Kind*>(&parameter);
    if (!expected) LogInvalidType(parameter, editor, {TypeName<Kind>()});
    return expected;
}

}  // namespace Quarro
