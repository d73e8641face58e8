#pragma once

#include "game/editors/parameters/BasicParameterEditor.h"

#include <utility>
#include <vector>

namespace Engine {
class DropDown;
}

namespace Quarro {

// Chooses one of several values from a list. The parameter's constraints map each label to its value.
class DropdownParameterEditor : public ComponentOf<DropdownParameterEditor, BasicParameterEditor> {
public:
    static void Describe(Description<DropdownParameterEditor>& fields);

protected:
    // The label and the value of each entry.
    using Entries = std::vector<std::pair<std::string, std::string>>;

    void ConfigureInternal(ObjectParameter& parameter) override;
    // Returns the entries of the list.
    virtual Entries FillData(const ObjectParameter& parameter) const;

private:
    Ref<DropDown> _dropDown;
};

// Chooses one of an enum's values.
class EnumDropdownParameterEditor : public ComponentOf<EnumDropdownParameterEditor, DropdownParameterEditor> {
public:
    static void Describe(Description<EnumDropdownParameterEditor>& fields) {
        fields.Include<DropdownParameterEditor>();
    }

protected:
    Entries FillData(const ObjectParameter& parameter) const override;
};

}  // namespace Quarro
