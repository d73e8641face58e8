#pragma once

#include "game/economy/ui/BoostButton.h"

namespace Engine {
class UiLabel;
}

namespace Quarro {

// A boost in the bag that Pelko takes into a level. Once it has run out, the player can buy a new one for
// crystals, unless the boost is locked.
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
