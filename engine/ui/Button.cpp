/*
 * Passes each use of the button on, first to `OnClick` and then to `Clicked`.
 */
#include "engine/ui/Button.h"

#include "engine/scene/RegisterComponent.h"

namespace Engine {

REGISTER_COMPONENT(Button);

void Button::Describe(Description<Button>& fields) {
    fields.Include<Selectable>().Add("OnClick", &Button::OnClick);
}

void Button::OnUsed() {
    OnClick.Invoke();
    Clicked.Next();
}

}  // namespace Engine
