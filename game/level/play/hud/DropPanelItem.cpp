/*
 * Swaps a part's icon between found and not found, and lets it grow from nothing when it changes
 * to found.
 */
#include "game/level/play/hud/DropPanelItem.h"

#include "engine/animation/ObjectTweens.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/SceneObject.h"
#include "game/content/items/CollectableItem.h"

namespace Quarro {

REGISTER_COMPONENT(DropPanelItem);

void DropPanelItem::Describe(Description<DropPanelItem>& fields) {
    fields.Require("Icon", &DropPanelItem::_icon)
        .Add("NotCollectedIcon", &DropPanelItem::_notCollectedIcon)
        .Add("NotCollectedScale", &DropPanelItem::_notCollectedScale);
}

// Must run before a found part is drawn, since `UpdateView` takes the icon from here.
void DropPanelItem::Configure(const CollectableItem& item) { _collectedIcon = item.Icon.TryLoad(); }

void DropPanelItem::UpdateView(bool isCollected) {
    constexpr double GrowSeconds = 0.5;
    SceneObject& icon = _icon->Object();
    _growTween.Kill();
    _icon->SetSprite(isCollected ? _collectedIcon : _notCollectedIcon);
    float scale = isCollected ? 1 : _notCollectedScale;
    // Sets the final size first, so that a repeated call with the same state, having stopped the
    // growth, doesn't leave the icon half grown.
    icon.SetLocalScale({scale, scale});
    if (isCollected && !_isCollectedPrev) {
        icon.SetLocalScale({0, 0});
        _growTween = ScaleTo(icon, 1, GrowSeconds).Eased(Ease::OutBack);
    }
    // Going back to not found rearms the growth for the next find.
    _isCollectedPrev = isCollected;
}

}  // namespace Quarro
