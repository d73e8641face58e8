#pragma once

#include "engine/animation/Tween.h"
#include "engine/ui/UiImage.h"
#include "game/Namespaces.h"

namespace Quarro {

struct CollectableItem;

// Shows whether the player has found one of the level's parts of a collection or artifact: the part's icon if
// he has, an empty circle if not.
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
