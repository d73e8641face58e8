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
    // The whole of this stage, without its parts. May be missing.
    Ref<UiImage> _ring;
    // What is seen through it when none is missing. May be missing itself.
    Ref<SceneObject> _open;
    Ref<UiLabel> _count;
    // In a picture of the whole: as many as he has are seen. May be missing.
    std::vector<Ref<SceneObject>> _parts;
    Tween _showing;
};

}  // namespace Quarro
