#pragma once

#include "engine/animation/Tween.h"
#include "engine/flow/Property.h"
#include "engine/ui/UiElement.h"
#include "game/economy/inventory/BoostData.h"

#include <vector>

namespace Quarro {

class BoostInfoButton;
class IBoostShopManager;

// The bag that the player takes into a level. Tapping a boost that has run out offers a new one for crystals.
class BoostsInfoView : public ComponentOf<BoostsInfoView, UiElement> {
public:
    static void Describe(Description<BoostsInfoView>& fields);

    // Shows the boosts in the given order, and enough empty slots after them to make `slots` in total. The
    // shop must outlive this view.
    void Configure(const std::vector<ReadOnlyProperty<BoostData>>& boosts, int slots,
                   IBoostShopManager& shop);
    // Does the same as a tap on the boost at `index`. Does nothing if there is none.
    void Click(int index);

private:
    struct Entry {
        Ref<BoostInfoButton> Button;
        Tween Wiggling;
    };
    void ShowBoost(std::size_t index, const ReadOnlyProperty<BoostData>& boost, IBoostShopManager& shop);

    Ref<BoostInfoButton> _boostTemplate;
    Ref<SceneObject> _emptySlotTemplate;

    std::vector<Entry> _entries;
    std::vector<Ref<SceneObject>> _emptySlots;
};

}  // namespace Quarro
