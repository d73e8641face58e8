/*
 * Shows one button per boost, then empty slots, and offers a boost for crystals when a tap finds
 * none left. `Configure` can run again: it copies two hidden templates when it needs more objects,
 * and hides surplus ones instead of destroying them. `Click` goes through the button, as a tap
 * does.
 */
#include "game/economy/shop/BoostsInfoView.h"

#include "engine/scene/Copies.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/SceneObject.h"
#include "game/economy/shop/BoostInfoButton.h"
#include "game/economy/shop/IBoostShopManager.h"
#include "game/ui/rewards/Wiggle.h"

namespace Quarro {

REGISTER_COMPONENT(BoostsInfoView);

void BoostsInfoView::Describe(Description<BoostsInfoView>& fields) {
    fields.Require("BoostTemplate", &BoostsInfoView::_boostTemplate)
        .Require("EmptySlotTemplate", &BoostsInfoView::_emptySlotTemplate);
}

void BoostsInfoView::Configure(const std::vector<ReadOnlyProperty<BoostData>>& boosts, int slots,
                               IBoostShopManager& shop) {
    SceneObject& pattern = _boostTemplate->Object();
    pattern.SetActive(false);
    _emptySlotTemplate->SetActive(false);
    while (_entries.size() < boosts.size())
        _entries.push_back({Instantiate(pattern).Need<BoostInfoButton>(), {}});
    for (std::size_t i = 0; i < _entries.size(); ++i) {
        _entries[i].Button->Object().SetActive(i < boosts.size());
        if (i < boosts.size()) ShowBoost(i, boosts[i], shop);
    }

    // Compares before subtracting, since the unsigned difference would wrap around: 5 slots and 3
    // boosts give 2, but 3 slots and 5 boosts give 0.
    std::size_t emptyCount = static_cast<std::size_t>(slots) > boosts.size() ? slots - boosts.size() : 0;
    while (_emptySlots.size() < emptyCount) _emptySlots.push_back(Instantiate(*_emptySlotTemplate));
    for (std::size_t i = 0; i < _emptySlots.size(); ++i) {
        _emptySlots[i]->SetActive(i < emptyCount);
        // Moving the slots to the end one by one keeps them behind boost buttons that this call
        // has just created.
        _emptySlots[i]->SetSiblingIndex(pattern.Parent()->ChildCount() - 1);
    }
}

void BoostsInfoView::ShowBoost(std::size_t index, const ReadOnlyProperty<BoostData>& boost,
                               IBoostShopManager& shop) {
    Entry& entry = _entries[index];
    entry.Wiggling = WiggleOn::Appear(entry.Button->Object());
    entry.Button->Configure(boost);
    // Finds the entry by its index, since `_entries` may grow later and move its elements.
    entry.Button->Subscribe([this, index, boost, &shop](BoostTypeEnum type) {
        _entries[index].Wiggling = WiggleOn::Click(_entries[index].Button->Object());
        if (boost.Value().Count() > 0) return;
        shop.SelectedBoostType().Set(type);
        shop.BuyForCrystals().Execute();
    });
}

void BoostsInfoView::Click(int index) {
    auto entryIndex = static_cast<std::size_t>(index);
    // Buttons left over from a longer list are still in `_entries`, but inactive, and must not
    // react.
    if (index >= 0 && entryIndex < _entries.size() && _entries[entryIndex].Button->Object().IsActive())
        _entries[entryIndex].Button->Click();
}

}  // namespace Quarro
