#include "game/map/ui/LevelInfoWindowBase.h"

#include "engine/scene/RefField.h"
#include "game/app/StreamOperators.h"
#include "game/app/UiBindings.h"
#include "game/economy/shop/BoostsInfoView.h"
#include "game/economy/ui/OptionalPriceTag.h"
#include "game/level/play/run/LevelTranslationModel.h"
#include "game/level/rewards/CollectionView.h"
#include "game/level/rewards/DropState.h"
#include "game/level/rewards/GoldRewardView.h"
#include "game/map/navigation/MapNavigationModel.h"
#include "game/map/ui/MapUiModel.h"
#include "game/services/localization/FontLocalization.h"
#include "game/services/localization/TextPalette.h"
#include "game/ui/buttons/AdvancedButtonWrapper.h"

#include <algorithm>

namespace Quarro {

void LevelInfoWindowBase::Describe(Description<LevelInfoWindowBase>& fields) {
    fields.Include<UiCanvas>()
        .Require("LevelTitle", &LevelInfoWindowBase::LevelTitle)
        .Require("PlayButton", &LevelInfoWindowBase::_playButton)
        .Require("SkipButton", &LevelInfoWindowBase::_skipButton)
        .Require("PlayPrice", &LevelInfoWindowBase::_playPrice)
        .Require("SkipPrice", &LevelInfoWindowBase::_skipPrice)
        .Require("SkipAdsImage", &LevelInfoWindowBase::_skipAdsImage)
        .Require("CollectionView", &LevelInfoWindowBase::_collectionView)
        .Require("RewardView", &LevelInfoWindowBase::_rewardView)
        .Require("BoostsView", &LevelInfoWindowBase::BoostsView);
}

void LevelInfoWindowBase::BindButtons(MapUiModel& ui, MapNavigationModel& navigation) {
    using Utils::TextFormatting::PaletteTypeEnum;
    for (const Ref<OptionalPriceTag>& tag : {_playPrice, _skipPrice})
        tag->TextPalette.Set(Core::Databases::TextPaletteDatabase::GetItem(PaletteTypeEnum::DarkBackground));
    auto selected = [&navigation] {
        const auto& level = navigation.LatestSelectedLevel.Value();
        return level ? level->Meta : LevelMeta();
    };
    PlayCommand.Subscribe([&ui, selected] { ui.PlayLevel.Execute(selected()); }).AddTo(UntilDestroyed);
    SkipCommand.Subscribe([&ui, selected] { ui.SkipLevel.Execute(selected()); }).AddTo(UntilDestroyed);
    BindTo(PlayCommand, *_playButton).AddTo(UntilDestroyed);
    BindTo(SkipCommand, *_skipButton).AddTo(UntilDestroyed);
    CombineLatest(Contract->State, ui.CanSkip)
        .Subscribe([this](CanvasStage stage, bool canSkip) {
            _isOpen.Set(stage == CanvasStage::Opened);
            _canSkip.Set(canSkip && stage == CanvasStage::Opened);
        })
        .AddTo(UntilDestroyed);
    CombineLatest(Contract->State, ui.SkipLevelOptions, ui.SkipPrice)
        .Subscribe([this](CanvasStage stage, SkipLevelOptionEnum option, const CurrencyAmount& price) {
            // Keep the skip button while the window closes after a skip. Otherwise the player would see the
            // button vanish.
            if (stage != CanvasStage::Closing) UpdateSkipOffer(option, price);
        })
        .AddTo(UntilDestroyed);
}

void LevelInfoWindowBase::UpdateSkipOffer(SkipLevelOptionEnum option, const CurrencyAmount& price) {
    bool isPaid = option == SkipLevelOptionEnum::SkipForCurrency;
    _skipPrice->Price.Set(isPaid ? price : CurrencyAmount::Crystal(0));
    _skipAdsImage->SetActive(option == SkipLevelOptionEnum::SkipForAds);
}

bool LevelInfoWindowBase::ShowLevel(const LevelSelectionData& level,
                                    const LevelTranslationModel& levelTranslation) {
    LevelTitle->SetText(levelTranslation.GetTranslation(level.Meta));
    _playPrice->Price.Set(level.Price.front());
    std::vector<DropState::Data> pieces;
    for (const auto& [id, drop] : level.DropState->Objects) {
        if (!drop.Item->IsGoldContainer()) pieces.push_back(drop);
    }
    // Put the collected pieces in the middle of the row, and the missing ones to their left and right.
    std::ranges::stable_sort(pieces, {}, &DropState::Data::IsCollected);
    for (auto first = pieces.begin(), end = pieces.end(); end - first > 1; ++first, --end)
        std::rotate(first, first + 1, end);
    _collectionView->Object().SetActive(!pieces.empty());
    _collectionView->Configure(pieces);
    _rewardView->ResetView();
    _rewardView->SetValue(level.DropState->GetGoldData(false), false);
    return !pieces.empty();
}

void LevelInfoWindowBase::ShowBag(const IBoostsToolset& boosts, int slots, IBoostShopManager& shop) {
    auto allBoosts = boosts.GetBoostsEnumerable();
    std::ranges::stable_partition(allBoosts, [](const auto& boost) { return boost.Value().IsUnlocked(); });
    BoostsView->Configure(allBoosts, slots, shop);
}

}  // namespace Quarro
