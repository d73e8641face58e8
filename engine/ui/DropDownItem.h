#pragma once

#include "engine/ui/Selectable.h"

namespace Engine {

class DropDown;
class UiLabel;

// An option in the open list of a drop-down.
class DropDownItem : public ComponentOf<DropDownItem, Selectable> {
public:
    static void Describe(Description<DropDownItem>& fields);

    Ref<UiLabel> Label;
    // Shown on the option that is selected.
    Ref<SceneObject> Mark;
    Ref<DropDown> Owner;
    int OptionIndex = 0;

    void OnUsed() override;
};

}  // namespace Engine
