#pragma once

#include "game/economy/ui/BoostButton.h"

namespace Engine {
class UiLabel;
}

namespace Quarro {

// A button that uses a boost in the level, and shows how many there are.
class BoostUseButton : public ComponentOf<BoostUseButton, BoostButton> {
public:
    static void Describe(Description<BoostUseButton>& fields);

protected:
    void UpdateUiInternal(const BoostData& data) override;

private:
    Ref<UiLabel> _count;
    // Shown if there are two or more.
    Ref<SceneObject> _countContainer;
};

}  // namespace Quarro
