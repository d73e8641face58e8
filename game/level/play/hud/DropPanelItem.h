#pragma once

#include "engine/animation/Tween.h"
#include "engine/ui/UiImage.h"
#include "game/Namespaces.h"

namespace Quarro {

struct CollectableItem;

// Stands for one part of a collection or artifact in the level. Shows the part's icon once the player has
// found it, and an empty circle until then.
class DropPanelItem : public ComponentOf<DropPanelItem, UiElement> {
public:
    static void Describe(Description<DropPanelItem>& fields);

    void Configure(const CollectableItem& item);
    void UpdateView(bool isCollected);

private:
    Ref<UiImage> _icon;
    std::shared_ptr<Sprite> _notCollectedIcon;
    float _notCollectedScale = 0.8f;
    std::shared_ptr<Sprite> _collectedIcon;
    bool _isCollectedPrev = false;
    Tween _growTween;
};

}  // namespace Quarro
