#include "game/map/ui/SimpleLevelInfoWindow.h"

#include "engine/flow/Operators.h"
#include "engine/scene/RegisterComponent.h"
#include "game/app/StreamOperators.h"
#include "game/app/UiBindings.h"
#include "game/economy/shop/BoostsInfoView.h"
#include "game/economy/shop/IBoostShopManager.h"
#include "game/input/SystemInputEnum.h"
#include "game/level/drops/DropState.h"
#include "game/level/run/LevelTranslationModel.h"
#include "game/map/navigation/MapNavigationModel.h"
#include "game/map/ui/MapUiModel.h"
#include "game/services/localization/FontLocalization.h"
#include "game/ui/buttons/AdvancedButtonWrapper.h"
#include "game/ui/rewards/CollectionView.h"
#include "game/ui/rewards/GoldRewardView.h"
#include "game/ui/rewards/OptionalPriceTag.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(SimpleLevelInfoWindow);

void SimpleLevelInfoWindow::Describe(Description<SimpleLevelInfoWindow>& fields) {
    fields.Include<UiCanvas>()
        .Require("LevelTitle", &SimpleLevelInfoWindow::_levelTitle)
        .Require("PlayButton", &SimpleLevelInfoWindow::_playButton)
        .Require("SkipButton", &SimpleLevelInfoWindow::_skipButton)
        .Require("PlayPrice", &SimpleLevelInfoWindow::_playPrice)
        .Require("SkipPrice", &SimpleLevelInfoWindow::_skipPrice)
        .Require("SkipAdsImage", &SimpleLevelInfoWindow::_skipAdsImage)
        .Require("CollectionView", &SimpleLevelInfoWindow::_collectionView)
        .Require("RewardView", &SimpleLevelInfoWindow::_rewardView)
        .Require("BoostsView", &SimpleLevelInfoWindow::_boostsView)
        .Require("LevelInfoPlacement", &SimpleLevelInfoWindow::_levelInfoPlacement)
        .Require("BagPlacement", &SimpleLevelInfoWindow::_bagPlacement)
        .Add("MinBagSize", &SimpleLevelInfoWindow::_minBagSize)
        .Add("MaxBagSize", &SimpleLevelInfoWindow::_maxBagSize);
}

void SimpleLevelInfoWindow::Construct(MapUiModel& ui, MapNavigationModel& navigation,
                                      LevelTranslationModel& levelTranslation, IBoostsToolsetProvider& boosts,
                                      IBoostShopManager& shop) {
    auto selected = [&navigation] {
        const auto& level = navigation.LatestSelectedLevel.Value();
        return level ? level->Meta : LevelMeta();
    };
    _playCommand.Subscribe([&ui, selected] { ui.PlayLevel.Execute(selected()); }).AddTo(UntilDestroyed);
    _skipCommand
        .Subscribe([this, &ui, selected] {
            ui.SkipLevel.Execute(selected());
            Contract->Close();
        })
        .AddTo(UntilDestroyed);
    BindTo(_playCommand, *_playButton).AddTo(UntilDestroyed);
    BindTo(_skipCommand, *_skipButton).AddTo(UntilDestroyed);

    CombineLatest(Contract->State, ui.CanSkip)
        .Subscribe([this](CanvasStage stage, bool canSkip) {
            _isOpen.Set(stage == CanvasStage::Opened);
            _canSkip.Set(canSkip && stage == CanvasStage::Opened);
            if (stage == CanvasStage::Closed && std::exchange(_isWanted, false)) Contract->Open();
        })
        .AddTo(UntilDestroyed);
    CombineLatest(ui.SkipLevelOptions, ui.SkipPrice)
        .Subscribe([this](SkipLevelOptionEnum option, const CurrencyAmount& price) {
            bool isPaid = option == SkipLevelOptionEnum::SkipForCurrency;
            _skipPrice->Price.Set(isPaid ? price : CurrencyAmount::Crystal(0));
            _skipAdsImage->SetActive(option == SkipLevelOptionEnum::SkipForAds);
            _skipButton->Object().SetActive(option != SkipLevelOptionEnum::NoSkip);
        })
        .AddTo(UntilDestroyed);
    UntilDestroyed.Run(Bind(boosts.GetToolsetAsync(), shop, navigation, levelTranslation), "showing levels");
}

Task<> SimpleLevelInfoWindow::Bind(Promise<IBoostsToolset*> boosts, IBoostShopManager& shop,
                                   MapNavigationModel& navigation,
                                   const LevelTranslationModel& levelTranslation) {
    IBoostsToolset* bag = co_await boosts;
    (navigation.LatestSelectedLevel | WhereNotNull())
        .Subscribe([this, bag, &shop, &levelTranslation](const auto& level) {
            ShowBag(*bag, shop);
            Setup(*level, levelTranslation);
        })
        .AddTo(UntilDestroyed);
}

void SimpleLevelInfoWindow::ShowBag(const IBoostsToolset& boosts, IBoostShopManager& shop) {
    constexpr int FewSlots = 4, ManySlots = 6;
    constexpr float Gap = 38;
    auto all = boosts.GetBoostsEnumerable();
    std::ranges::stable_partition(all, [](const auto& boost) { return boost.Value().IsUnlocked(); });
    bool isLarge = static_cast<int>(all.size()) > FewSlots;
    _boostsView->Configure(all, isLarge ? ManySlots : FewSlots, shop);

    float panel = _levelInfoPlacement->Size().X, bag = isLarge ? _maxBagSize : _minBagSize;
    float half = (panel + Gap + bag) / 2;
    _bagPlacement->SetSize({bag, _bagPlacement->Size().Y});
    _bagPlacement->SetAnchoredPosition({half - bag / 2, _bagPlacement->AnchoredPosition().Y});
    _levelInfoPlacement->SetAnchoredPosition({panel / 2 - half, _levelInfoPlacement->AnchoredPosition().Y});
}

void SimpleLevelInfoWindow::Setup(const LevelSelectionData& level,
                                  const LevelTranslationModel& levelTranslation) {
    _levelTitle->SetText(levelTranslation.GetTranslation(level.Meta));
    _playPrice->Price.Set(level.Price.front());
    std::vector<DropState::Data> pieces;
    for (const auto& [id, drop] : level.DropState->Objects) {
        if (!drop.Item->IsGoldContainer()) pieces.push_back(drop);
    }
    // What is still to be found begins and ends the row.
    std::ranges::stable_sort(pieces, {}, &DropState::Data::IsCollected);
    for (auto first = pieces.begin(), end = pieces.end(); end - first > 1; ++first, --end)
        std::rotate(first, first + 1, end);
    _collectionView->Object().SetActive(!pieces.empty());
    _collectionView->Configure(pieces);
    _rewardView->ResetView();
    _rewardView->SetValue(level.DropState->GetGoldData(false), false);
    _isWanted = !Contract->Open();
}

void SimpleLevelInfoWindow::ProcessSystemInput(SystemInputEnum command) {
    if (command == SystemInputEnum::Escape || command == SystemInputEnum::Cancel) {
        Contract->Close();
    } else if (GetNumber(command) >= 0) {
        _boostsView->Click(GetNumber(command) - 1);
    } else {
        Navigate(command);
    }
}

}  // namespace Quarro
