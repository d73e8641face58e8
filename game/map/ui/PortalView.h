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

// Shows how many parts of the stage's artifact the player has, with a picture of one part or of the ring that
// they complete.
class PortalView : public ComponentOf<PortalView, UiElement> {
public:
    static void Describe(Description<PortalView>& fields);

    void Refresh(const StageItem& stage, const IWalletToolset& wallet);
    void AnimateShow();

private:
    Ref<UiImage> _icon;
    // The ring that forms the stage's portal, without its parts. Optional.
    Ref<UiImage> _ring;
    // Seen through the ring once no part is missing. Optional.
    Ref<SceneObject> _viewThroughRing;
    Ref<UiLabel> _count;
    // The parts in their places in the ring. Only as many are shown as the player has. Optional.
    std::vector<Ref<SceneObject>> _parts;
    Tween _showTween;
};

}  // namespace Quarro
