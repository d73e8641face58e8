#include "game/map/ui/SimpleLevelInfoWindow.h"

#include "engine/flow/Operators.h"
#include "engine/scene/RegisterComponent.h"
#include "game/app/StreamOperators.h"
#include "game/app/UiBindings.h"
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
        .Require("RewardView", &SimpleLevelInfoWindow::_rewardView);
}

void SimpleLevelInfoWindow::Construct(MapUiModel& ui, MapNavigationModel& navigation,
                                      LevelTranslationModel& levelTranslation) {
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
    (navigation.LatestSelectedLevel | WhereNotNull())
        .Subscribe([this, &levelTranslation](const std::shared_ptr<const LevelSelectionData>& level) {
            Setup(*level, levelTranslation);
        })
        .AddTo(UntilDestroyed);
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
    } else if (command == SystemInputEnum::Ok) {
        _playCommand.Execute();
    }
}

}  // namespace Quarro
