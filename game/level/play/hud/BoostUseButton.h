#pragma once

#include "game/economy/ui/BoostButton.h"

namespace Engine {
class UiLabel;
}

namespace Quarro {

// A button that uses a boost in the level. Shows how many boosts of its type the player has.
class BoostUseButton : public ComponentOf<BoostUseButton, BoostButton> {
public:
    static void Describe(Description<BoostUseButton>& fields);

protected:
    void UpdateUiInternal(const BoostData& data) override;

private:
    Ref<UiLabel> _count;
    // Holds the number. Hidden unless the player has at least two of these boosts.
    Ref<SceneObject> _countContainer;
};

}  // namespace Quarro
