#include "game/map/ui/SimpleLevelInfoWindow.h"

#include "engine/scene/RegisterComponent.h"
#include "game/app/StreamOperators.h"
#include "game/economy/shop/BoostsInfoView.h"
#include "game/input/SystemInputEnum.h"
#include "game/map/navigation/MapNavigationModel.h"
#include "game/map/ui/MapUiModel.h"

namespace Quarro {

REGISTER_COMPONENT(SimpleLevelInfoWindow);

void SimpleLevelInfoWindow::Describe(Description<SimpleLevelInfoWindow>& fields) {
    fields.Include<LevelInfoWindowBase>()
        .Require("LevelInfoPlacement", &SimpleLevelInfoWindow::_levelInfoPlacement)
        .Require("BagPlacement", &SimpleLevelInfoWindow::_bagPlacement)
        .Require("ButtonsPlacement", &SimpleLevelInfoWindow::_buttonsPlacement)
        .Require("SkipContainer", &SimpleLevelInfoWindow::_skipContainer)
        .Add("FullSizeHeight", &SimpleLevelInfoWindow::_fullSizeHeight)
        .Add("MinimalHeight", &SimpleLevelInfoWindow::_minimalHeight)
        .Add("FullSizeButtonsPos", &SimpleLevelInfoWindow::_fullSizeButtonsPos)
        .Add("MinimalButtonsPos", &SimpleLevelInfoWindow::_minimalButtonsPos)
        .Add("MinBagSize", &SimpleLevelInfoWindow::_minBagSize)
        .Add("MaxBagSize", &SimpleLevelInfoWindow::_maxBagSize);
}

void SimpleLevelInfoWindow::Construct(MapUiModel& ui, MapNavigationModel& navigation,
                                      LevelTranslationModel& levelTranslation, IBoostsToolsetProvider& boosts,
                                      IBoostShopManager& shop) {
    _navigation = &navigation;
    _levelTranslation = &levelTranslation;
    _boosts = &boosts;
    _shop = &shop;
    BindButtons(ui, navigation);
    SkipCommand.Subscribe([this] { Contract->Close(); }).AddTo(UntilDestroyed);
    Contract->State
        .Subscribe([this](CanvasStage stage) {
            if (stage == CanvasStage::Closed && std::exchange(_shouldReopen, false)) Contract->Open();
        })
        .AddTo(UntilDestroyed);
}

void SimpleLevelInfoWindow::OnStarted() {
    UntilDestroyed.Run(ShowLevels(_boosts->GetToolsetAsync()), "showing levels");
}

Task<> SimpleLevelInfoWindow::ShowLevels(Promise<IBoostsToolset*> boosts) {
    IBoostsToolset* bag = co_await boosts;
    (_navigation->LatestSelectedLevel | WhereNotNull())
        .Subscribe([this, bag](const auto& level) {
            if (_navigation->NavigationType.Value() != MapNavigationTypeEnum::Free) return;
            FitBag(*bag);
            FitHeight(ShowLevel(*level, *_levelTranslation));
            _shouldReopen = !Contract->Open();
        })
        .AddTo(UntilDestroyed);
}

void SimpleLevelInfoWindow::FitBag(const IBoostsToolset& boosts) {
    constexpr std::size_t FewSlots = 4, ManySlots = 6;
    constexpr float Gap = 38;
    bool isLarge = boosts.GetBoostsEnumerable().size() > FewSlots;
    ShowBag(boosts, isLarge ? ManySlots : FewSlots, *_shop);

    float panel = _levelInfoPlacement->Size().X, bag = isLarge ? _maxBagSize : _minBagSize;
    float half = (panel + Gap + bag) / 2;
    _bagPlacement->SetSize({bag, _bagPlacement->Size().Y});
    _bagPlacement->SetAnchoredPosition({half - bag / 2, _bagPlacement->AnchoredPosition().Y});
    _levelInfoPlacement->SetAnchoredPosition({panel / 2 - half, _levelInfoPlacement->AnchoredPosition().Y});
}

void SimpleLevelInfoWindow::OfferSkip(SkipLevelOptionEnum option, const CurrencyAmount& price) {
    LevelInfoWindowBase::OfferSkip(option, price);
    _skipContainer->SetActive(option != SkipLevelOptionEnum::NoSkip);
}

void SimpleLevelInfoWindow::FitHeight(bool hasPieces) {
    _levelInfoPlacement->SetSize(
        {_levelInfoPlacement->Size().X, hasPieces ? _fullSizeHeight : _minimalHeight});
    _buttonsPlacement->SetAnchoredPosition(
        {_buttonsPlacement->AnchoredPosition().X, hasPieces ? _fullSizeButtonsPos : _minimalButtonsPos});
}

void SimpleLevelInfoWindow::ProcessSystemInput(SystemInputEnum command) {
    if (IsBack(command)) {
        Contract->Close();
    } else if (GetNumber(command) >= 0) {
        BoostsView->Click(GetNumber(command) - 1);
    } else {
        Navigate(command);
    }
}

}  // namespace Quarro
