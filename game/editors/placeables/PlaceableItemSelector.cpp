/*
 * Puts one placeable item on a button: its icon, its name and a click that sends its id.
 */
#include "game/editors/placeables/PlaceableItemSelector.h"

#include "engine/scene/RegisterComponent.h"
#include "engine/ui/UiImage.h"
#include "game/app/UiBindings.h"
#include "game/content/items/PlaceableItem.h"
#include "game/editors/EditorNames.h"
#include "game/services/localization/FontLocalization.h"

namespace Quarro {

REGISTER_COMPONENT(PlaceableItemSelector, Button);

void PlaceableItemSelector::Describe(Description<PlaceableItemSelector>& fields) {
    fields.Require("Icon", &PlaceableItemSelector::_icon)
        .Add("Description", &PlaceableItemSelector::_description);
}

void PlaceableItemSelector::BindTo(const PlaceableItem& item, Command<std::string>& selectCommand) {
    _icon->SetSprite(item.Icon.TryLoad());
    _icon->SetEnabled(!item.Icon.IsEmpty());
    // The label is optional: `Describe` uses `Add` for it, not `Require`.
    if (_description) _description->SetText(DisplayName(item));
    // Replaces the previous item's binding. `Quarro::` is needed because this method hides the
    // free function of the same name.
    _binding = Quarro::BindTo(selectCommand, Object().Need<Button>(), item.ResourceId);
}

}  // namespace Quarro
