#pragma once

#include "game/economy/ui/BoostButton.h"

namespace Engine {
class UiLabel;
}

namespace Quarro {

// A boost in the boost shop, with the number that the player has. The number is hidden if it is 0, and
// for boosts that he can only have one of. The selected boost has a different frame.
class BoostShopButton : public ComponentOf<BoostShopButton, BoostButton> {
public:
    static void Describe(Description<BoostShopButton>& fields);

    // Highlights the button while the boost in `selector` is of the button's type. Call this after
    // `Configure`.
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
    Subscription _selectorSubscription;
};

}  // namespace Quarro
