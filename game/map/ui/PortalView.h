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

// The stage's artifact: what a part of it looks like, and how many of them the player has.
class PortalView : public ComponentOf<PortalView, UiElement> {
public:
    static void Describe(Description<PortalView>& fields);

    void Refresh(const StageItem& stage, const IWalletToolset& wallet);
    void AnimateShow();

private:
    Ref<UiImage> _icon;
    // The stage's ring, without its parts. Optional.
    Ref<UiImage> _ring;
    // Seen through the ring once no part is missing. Optional.
    Ref<SceneObject> _open;
    Ref<UiLabel> _count;
    // The parts in a picture of the ring: shows as many as the player has. Optional.
    std::vector<Ref<SceneObject>> _parts;
    Tween _showing;
};

}  // namespace Quarro
