#pragma once

#include "game/economy/ui/BoostButton.h"

namespace Engine {
class UiLabel;
}

namespace Quarro {

// A boost on the boost shop's shelf, with the number that the player has in his bag. The selected one has a
// different frame.
class BoostShopButton : public ComponentOf<BoostShopButton, BoostButton> {
public:
    static void Describe(Description<BoostShopButton>& fields);

    // Call it after `Configure`. Follows which boost is selected.
    void SetBoostSelector(const ReadOnlyProperty<BoostData>& selector);

protected:
    void UpdateUiInternal(const BoostData& data) override;

private:
    Ref<UiLabel> _count;
    Ref<SceneObject> _countContainer;
    Ref<UiImage> _slot;
    std::shared_ptr<Sprite> _selectedSlot;
    std::shared_ptr<Sprite> _deselectedSlot;

    BoostTypeEnum _type = BoostTypeEnum::Dynamite;
    Subscription _selecting;
};

}  // namespace Quarro
