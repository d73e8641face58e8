#pragma once

#include "engine/ui/UiElement.h"
#include "game/level/rewards/DropState.h"

#include <map>
#include <vector>

namespace Engine {
class AudioClip;
}

namespace Quarro {

class DropModel;
class DropPanelItem;
class GoldRewardView;
class IAudio;

// Shows what the player has found in the level, now and in earlier attempts: how much of the gold, and which
// parts of collections and artifacts.
class DropPanel : public ComponentOf<DropPanel, UiElement> {
public:
    static void Describe(Description<DropPanel>& fields);
    void Construct(DropModel& drop, IAudio& audio);

private:
    void ShowGold(bool isImmediate);
    void PlayStarSound(int star) const;
    void ShowItems();
    void ShowItem(const DropState::Data& data, bool isInitial);

    // `_goldProgress` and `_itemTemplate` are optional.
    Ref<GoldRewardView> _goldProgress;
    Ref<DropPanelItem> _itemTemplate;
    std::vector<std::shared_ptr<AudioClip>> _starSounds;
    std::shared_ptr<AudioClip> _collectSound;

    const DropState* _dropState = nullptr;
    IAudio* _audio = nullptr;
    // The view of each part, by its item.
    std::map<const CollectableItem*, Ref<DropPanelItem>> _items;
    int _starsOnStart = 0;
};

}  // namespace Quarro
