#pragma once

#include "game/economy/ui/BoostButton.h"

namespace Engine {
class UiLabel;
}

namespace Quarro {

// The button for a type of boost in the bag that Pelko takes into a level. When the player has run out of an
// unlocked type, the button shows the price of a new boost in crystals.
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
