#include "engine/ui/DropDownItem.h"

#include "engine/scene/RegisterComponent.h"
#include "engine/ui/DropDown.h"
#include "engine/ui/UiLabel.h"

namespace Engine {

REGISTER_COMPONENT(DropDownItem);

void DropDownItem::Describe(Description<DropDownItem>& fields) {
    fields.Include<Selectable>().Add("Label", &DropDownItem::Label).Add("Mark", &DropDownItem::Mark);
}

void DropDownItem::OnUsed() {
    DropDown* owner = Owner.Get();
    if (!owner) return;
    owner->Select(OptionIndex);
    owner->Close();
}

}  // namespace Engine
