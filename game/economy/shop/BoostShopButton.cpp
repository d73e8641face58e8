/*
 * Shows a boost's count in the shop and swaps the frame sprite as the selection changes.
 * UpdateUiInternal remembers the type in `_type`, and the selection handler compares against it.
 */
#include "game/economy/shop/BoostShopButton.h"

#include "engine/graphics/Sprite.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/UiImage.h"
#include "engine/ui/UiLabel.h"

namespace Quarro {

REGISTER_COMPONENT(BoostShopButton);

void BoostShopButton::Describe(Description<BoostShopButton>& fields) {
    fields.Include<BoostButton>()
        .Require("Count", &BoostShopButton::_count)
        .Require("CountContainer", &BoostShopButton::_countContainer)
        .Require("Slot", &BoostShopButton::_slot)
        .Require("SelectedSlot", &BoostShopButton::_selectedSlot)
        .Require("DeselectedSlot", &BoostShopButton::_deselectedSlot);
}

void BoostShopButton::SetBoostSelector(const ReadOnlyProperty<BoostData>& selectedBoost) {
    // Assigning the new subscription replaces the old one, so calling this on each opening of the
    // shop doesn't pile up handlers. `_type` is read at each change of the selection; a new
    // `_type` alone doesn't redraw the frame.
    _selectionSubscription = selectedBoost.Subscribe([this](const BoostData& selected) {
        _slot->SetSprite(selected.Type() == _type ? _selectedSlot : _deselectedSlot);
    });
}

void BoostShopButton::UpdateUiInternal(const BoostData& data) {
    _type = data.Type();
    // With a maximum of 1 the number would tell nothing, so it is hidden; with a maximum of 3 it
    // is shown while the boost is available.
    bool isCountShown = data.IsAvailable() && data.GetSettings().MaxCount() > 1;
    _countContainer->SetActive(isCountShown);
    if (isCountShown) _count->SetText(std::to_string(data.Count()));
}

}  // namespace Quarro
