/*
 * Mirrors the drop state in the gold display and in one icon for each part. A full refresh, at
 * construction and whenever the state is populated, shows everything without animating the gold or
 * playing the collect sound. A replaced entry instead updates the gold gradually and only that
 * entry's icon. Icon views are created when first needed and kept for later refreshes.
 */
#include "game/level/play/hud/DropPanel.h"

#include "engine/audio/AudioClip.h"
#include "engine/data/AssetField.h"
#include "engine/scene/Copies.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/SceneObject.h"
#include "game/audio/IAudio.h"
#include "game/content/items/CollectableItem.h"
#include "game/level/play/hud/DropPanelItem.h"
#include "game/level/rewards/DropModel.h"
#include "game/level/rewards/GoldRewardView.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(DropPanel);

void DropPanel::Describe(Description<DropPanel>& fields) {
    fields.Add("GoldProgress", &DropPanel::_goldProgress)
        .Add("ItemTemplate", &DropPanel::_itemTemplate)
        .Add("StarSounds", &DropPanel::_starSounds)
        .Add("CollectSound", &DropPanel::_collectSound);
}

void DropPanel::Construct(DropModel& drop, IAudio& audio) {
    _dropState = &drop.DropState;
    _audio = &audio;
    if (_itemTemplate) _itemTemplate->Object().SetActive(false);
    if (_goldProgress) {
        _goldProgress->OnStar().Subscribe([this](int star) { PlayStarSound(star); }).AddTo(UntilDestroyed);
        _goldProgress->ResetView();
    }
    auto show = [this] {
        // Recorded before the gold is shown, because `PlayStarSound` compares with it.
        _starsOnStart = _dropState->GetGoldData(true).CurrStars;
        ShowGold(true);
        ShowItems();
    };
    show();
    _dropState->OnPopulate.Subscribe(show).AddTo(UntilDestroyed);
    _dropState->Objects.Replaced()
        .Subscribe([this](const MapReplacement<std::string, DropState::Data>& collected) {
            ShowGold(false);
            ShowItem(collected.New, false);
        })
        .AddTo(UntilDestroyed);
}

void DropPanel::ShowGold(bool isImmediate) {
    if (!_goldProgress) return;
    DropState::GoldData gold = _dropState->GetGoldData(true);
    _goldProgress->Object().SetActive(gold.TotalGold > 0);
    if (gold.TotalGold > 0) _goldProgress->SetValue(gold, isImmediate);
}

void DropPanel::PlayStarSound(int star) const {
    // Stars from earlier attempts make no sound.
    if (star < _starsOnStart || _starSounds.empty()) return;
    // Stars count from 0. If two were there at the start, 0 and 1 are silent and 2 plays the third
    // sound. Stars beyond the list reuse the last sound.
    auto lastIndex = static_cast<int>(_starSounds.size()) - 1;
    _audio->PlayUiOneShot(_starSounds[static_cast<std::size_t>(std::clamp(star, 0, lastIndex))]);
}

void DropPanel::ShowItems() {
    // Hides the views of parts that the new state may lack. `ShowItem` switches the rest back on.
    for (auto& [item, view] : _items) view->Object().SetActive(false);
    for (const auto& entry : _dropState->Objects) ShowItem(entry.Value, true);
}

void DropPanel::ShowItem(const DropState::Data& data, bool isInitial) {
    // Gold containers get no icon, as `ShowGold` covers the gold.
    if (!_itemTemplate || !data.Item || data.Item->IsGoldContainer()) return;
    // Creates an empty reference for an unknown item, which the block below fills in place.
    Ref<DropPanelItem>& view = _items[data.Item.get()];
    if (!view) {
        SceneObject& pattern = _itemTemplate->Object();
        view = pattern.Parent()->Adopt(CopyOf(pattern)).Need<DropPanelItem>();
        view->Configure(*data.Item);
    }
    view->Object().SetActive(true);
    view->UpdateView(data.IsCollected());
    if (data.IsCollected() && !isInitial) _audio->PlayOneShot(_collectSound, AudioChannelEnum::Default);
}

}  // namespace Quarro
