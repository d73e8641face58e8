/*
 * Fills a dropdown from pairs of label and value, and writes the chosen value to the parameter's
 * text. `ConfigureInternal` does this for both editors and asks the virtual `FillData` for the
 * pairs, which come either from the constraints or from an enum. The dropdown reports a position,
 * which is looked up in the same list of pairs, so labels and pairs must keep the same order.
 */
#include "game/editors/parameters/DropdownParameterEditor.h"

#include "engine/base/Log.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/ui/DropDown.h"
#include "game/content/objects/ObjectParameterKinds.h"
#include "game/editors/EditorNames.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(DropdownParameterEditor);
REGISTER_COMPONENT(EnumDropdownParameterEditor);

void DropdownParameterEditor::Describe(Description<DropdownParameterEditor>& fields) {
    fields.Include<BasicParameterEditor>().Require("DropDown", &DropdownParameterEditor::_dropDown);
}

void DropdownParameterEditor::ConfigureInternal(ObjectParameter& parameter) {
    Entries entries = FillData(parameter);
    std::vector<std::string> labels;
    int selected = -1;
    for (const auto& [label, value] : entries) {
        // The size of `labels` is the index of the entry about to be added. If several entries
        // share the value, the first one is selected.
        if (selected < 0 && value == parameter.StringValue.Value())
            selected = static_cast<int>(labels.size());
        labels.push_back(label);
    }
    // A value that is no longer in the list is kept until the player chooses a new one. Meanwhile, the
    // dropdown shows `NoneText`.
    _dropDown->NoneText = EditorText("editor.select");
    _dropDown->SetOptions(std::move(labels));
    _dropDown->Select(selected);
    _dropDown->Selected()
        .Subscribe([entries = std::move(entries), &parameter](int option) {
            // A negative index writes nothing, so a stored value that isn't in the list survives
            // the first report.
            if (option >= 0) parameter.StringValue.Set(entries[static_cast<std::size_t>(option)].second);
        })
        .AddTo(UntilDestroyed);
}

DropdownParameterEditor::Entries DropdownParameterEditor::FillData(const ObjectParameter& parameter) const {
    // The first entry lets the player clear the value.
    Entries entries{{EditorText("editor.select"), ""}};
    const auto& values = parameter.Constraints->Values();
    entries.insert(entries.end(), values.begin(), values.end());
    return entries;
}

DropdownParameterEditor::Entries EnumDropdownParameterEditor::FillData(
    const ObjectParameter& parameter) const {
    const auto* enumParameter = dynamic_cast<const EnumObjectParameter*>(&parameter);
    if (!enumParameter) {
        Log::Error("Parameter " + parameter.Name +
                   " has an incompatible type! Enum editor only accepts Enum parameters.");
        // The caller carries on with an empty list, so the dropdown gets no options.
        return {};
    }
    std::vector<int> allowedValues;
    bool isLimited = parameter.Constraints->TryGet(ConstraintNames::Values, allowedValues);
    std::vector<EnumNames::Entry> enumEntries = enumParameter->EnumType.Entries();
    std::ranges::stable_sort(enumEntries, {}, &EnumNames::Entry::Value);
    Entries entries;
    for (const EnumNames::Entry& entry : enumEntries) {
        int value = static_cast<int>(entry.Value);
        // Without a list of allowed values, each enum entry is offered. With {0, 2}, an entry of
        // value 1 is left out.
        if (isLimited && std::ranges::find(allowedValues, value) == allowedValues.end()) continue;
        entries.emplace_back(ReadableName(entry.Name), IntObjectParameter::Serialize(value));
    }
    return entries;
}

}  // namespace Quarro
