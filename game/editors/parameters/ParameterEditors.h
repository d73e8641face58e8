#pragma once

#include "engine/scene/RefField.h"
#include "game/content/objects/ObjectParameter.h"

#include <string_view>
#include <vector>

// What the editors of parameters share, be they in a panel or on the level itself.
namespace Quarro {

// The pattern of the editor for one kind of parameters. The window that holds them copies it.
template <class Editor>
struct EditorEntry {
    static void Describe(Description<EditorEntry>& fields) {
        fields.Add("Type", &EditorEntry::Type).Add("Editor", &EditorEntry::Template);
    }

    ParameterEditorTypeEnum Type = ParameterEditorTypeEnum::None;
    Ref<Editor> Template;

    bool operator==(const EditorEntry&) const = default;
};

// The first for what the parameter asks; null if there is none, or if it has no constraints.
template <class Editor>
Editor* FindEditor(const std::vector<EditorEntry<Editor>>& entries, const ObjectParameter& parameter) {
    if (!parameter.Constraints) return nullptr;
    for (const EditorEntry<Editor>& entry : entries) {
        if (entry.Type == parameter.Constraints->EditorType) return entry.Template.Get();
    }
    return nullptr;
}

// What a constraint says; the value stays if there is none that can be read so.
template <class T>
void ReadConstraint(const ObjectParameter& parameter, const char* name, T& value) {
    T found{};
    if (parameter.Constraints->TryGet(name, found)) value = found;
}

// A fault of the object that has the parameter, for the log. `editor` and `accepted` are names of classes.
void LogInvalidType(const ObjectParameter& parameter, std::string_view editor,
                    const std::vector<std::string_view>& accepted);
void LogInvalidConstraints(const ObjectParameter& parameter);

// The parameter as the kind that an editor needs; null, and a line in the log, if it is another one.
template <class Kind>
Kind* Expect(ObjectParameter& parameter, std::string_view editor) {
    auto* expected = dynamic_cast<Kind*>(&parameter);
    if (!expected) LogInvalidType(parameter, editor, {TypeName<Kind>()});
    return expected;
}

}  // namespace Quarro
