#pragma once

#include "engine/animation/Tween.h"
#include "engine/ui/UiElement.h"
#include "game/economy/inventory/IWalletToolset.h"

namespace Engine {
class UiImage;
class UiLabel;
}  // namespace Engine

namespace Quarro {

class StageItem;

// Shows the stage's artifact: what one of its parts looks like, and how many the player has.
class PortalView : public ComponentOf<PortalView, UiElement> {
public:
    static void Describe(Description<PortalView>& fields);

    void Refresh(const StageItem& stage, const IWalletToolset& wallet);
    void AnimateShow();

private:
    Ref<UiImage> _icon;
    // The picture of the stage's portal, a ring, without its parts. Optional.
    Ref<UiImage> _ring;
    // Seen through the ring once no part is missing. Optional.
    Ref<SceneObject> _open;
    Ref<UiLabel> _count;
    // The parts as they lie in the ring, of which as many are shown as the player has. Optional.
    std::vector<Ref<SceneObject>> _parts;
    Tween _showing;
};

}  // namespace Quarro
