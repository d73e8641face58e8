#pragma once

#include "game/economy/ui/BoostButton.h"

namespace Engine {
class UiLabel;
}

namespace Quarro {

// A boost on the shelf, with how many of it are in the bag. The chosen one has another frame.
class BoostShopButton : public ComponentOf<BoostShopButton, BoostButton> {
public:
    static void Describe(Description<BoostShopButton>& fields);

    // After `Configure`. Follows which boost is chosen.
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
