#pragma once

#include "engine/animation/Tween.h"
#include "engine/ui/UiImage.h"
#include "game/Namespaces.h"

namespace Quarro {

struct CollectableItem;

// The icon of a part of a collection or artifact that lies in the level. An empty circle until Pelko has the
// part.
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
    Tween _growing;
};

}  // namespace Quarro
