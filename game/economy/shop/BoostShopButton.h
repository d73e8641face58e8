#pragma once

#include "game/economy/ui/BoostButton.h"

namespace Engine {
class UiLabel;
}

namespace Quarro {

// A type of boost in the boost shop, with the number that the player has. The number is hidden if it is 0, or
// if he can't have more than one. The selected type has a different frame.
class BoostShopButton : public ComponentOf<BoostShopButton, BoostButton> {
public:
    static void Describe(Description<BoostShopButton>& fields);

    // Highlights the button while `selectedBoost` is of its type. Call this after `Configure`.
    void SetBoostSelector(const ReadOnlyProperty<BoostData>& selectedBoost);

protected:
    void UpdateUiInternal(const BoostData& data) override;

private:
    Ref<UiLabel> _count;
    Ref<SceneObject> _countContainer;
    Ref<UiImage> _slot;
    std::shared_ptr<Sprite> _selectedSlot;
    std::shared_ptr<Sprite> _deselectedSlot;

    BoostTypeEnum _type = BoostTypeEnum::Dynamite;
    Subscription _selectionSubscription;
};

}  // namespace Quarro
