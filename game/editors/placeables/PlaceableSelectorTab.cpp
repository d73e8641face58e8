/*
 * Sets the text of a tab. `Setup` in the header calls `ShowText` and leaves the on state and the
 * click to `ToggleButton`.
 */
#include "game/editors/placeables/PlaceableSelectorTab.h"

#include "engine/scene/RegisterComponent.h"
#include "engine/ui/Button.h"
#include "game/services/localization/FontLocalization.h"

namespace Quarro {

REGISTER_COMPONENT(PlaceableSelectorTab, Button);

void PlaceableSelectorTab::Describe(Description<PlaceableSelectorTab>& fields) {
    fields.Include<ToggleButton>().Require("Description", &PlaceableSelectorTab::_description);
}

void PlaceableSelectorTab::ShowText(const std::string& text) const { _description->SetText(text); }

}  // namespace Quarro
