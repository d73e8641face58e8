/*
 * Subscribes to a button at creation and opens the developer page on each click. The address is
 * read from the settings at the click, not at creation.
 */
#include "game/app/device/LinkToDeveloperPage.h"

#include "engine/device/Device.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/ui/Button.h"
#include "game/app/ApplicationSettings.h"

namespace Quarro::Utils {

REGISTER_COMPONENT(LinkToDeveloperPage);

void LinkToDeveloperPage::Describe(Description<LinkToDeveloperPage>& fields) {
    fields.Add("Button", &LinkToDeveloperPage::_button);
}

void LinkToDeveloperPage::OnCreated() {
    Button* button = _button ? _button.Get() : Object().GetBelow<Button>(true);
    if (!button) throw std::runtime_error("there is no button to open the page with");
    // The handler captures `this`, so the subscription is tied to the component's lifetime.
    UntilDestroyed.Add(button->Clicked.Subscribe(
        [this] { _device->OpenLink(Corvane::SDK::Core::ApplicationSettings::Instance()->DeveloperPage()); }));
}

}  // namespace Quarro::Utils
