#pragma once

#include "game/economy/ui/BoostButton.h"

namespace Engine {
class UiLabel;
}

namespace Quarro {

// A boost in the bag that Pelko takes into a level. One that has run out can be bought for crystals, a locked
// one can't.
class BoostInfoButton : public ComponentOf<BoostInfoButton, BoostButton> {
public:
    static void Describe(Description<BoostInfoButton>& fields);

protected:
    void UpdateUiInternal(const BoostData& data) override;

private:
    Ref<UiLabel> _count;
    // Shown only if the player has two or more.
    Ref<SceneObject> _countContainer;
    Ref<SceneObject> _lockUi;
    Ref<SceneObject> _buyForCrystalsUi;
    // The price of one boost, in crystals.
    Ref<UiLabel> _crystals;
};

}  // namespace Quarro
