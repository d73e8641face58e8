/*
 * Shows the selected level on freely draggable maps, with the bag of boosts beside its panel.
 * `Construct` stores the models, and `OnStarted` then waits for the boosts before it listens for
 * levels, since the bag can't be filled without them. Each level is laid out completely before the
 * window is asked to open. If it can't open yet, `_shouldReopen` remembers that until the `Closed`
 * stage.
 */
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
        .Require("LevelInfoPlacement", &SimpleLevelInfoWindow::_panel)
        .Require("BagPlacement", &SimpleLevelInfoWindow::_bag)
        .Require("ButtonsPlacement", &SimpleLevelInfoWindow::_buttons)
        .Require("SkipContainer", &SimpleLevelInfoWindow::_skipContainer)
        .Add("FullSizeHeight", &SimpleLevelInfoWindow::_fullSizeHeight)
        .Add("MinimalHeight", &SimpleLevelInfoWindow::_minimalHeight)
        .Add("FullSizeButtonsPos", &SimpleLevelInfoWindow::_fullSizeButtonsPos)
        .Add("MinimalButtonsPos", &SimpleLevelInfoWindow::_minimalButtonsPos)
        .Add("MinBagSize", &SimpleLevelInfoWindow::_smallBagWidth)
        .Add("MaxBagSize", &SimpleLevelInfoWindow::_largeBagWidth);
}

void SimpleLevelInfoWindow::Construct(MapUiModel& ui, MapNavigationModel& navigation,
                                      LevelTranslationModel& levelTranslation, IBoostsToolsetProvider& boosts,
                                      IBoostShopManager& shop) {
    _navigation = &navigation;
    _levelTranslation = &levelTranslation;
    _boostsProvider = &boosts;
    _shop = &shop;
    BindButtons(ui, navigation);
    SkipCommand.Subscribe([this] { Contract->Close(); }).AddTo(UntilDestroyed);
    Contract->State
        .Subscribe([this](CanvasStage stage) {
            // The flag is read and cleared only at `Closed`, so earlier stages don't use it up and
            // the window reopens just once. Its contents were already filled when the level was
            // chosen.
            if (stage == CanvasStage::Closed && std::exchange(_shouldReopen, false)) Contract->Open();
        })
        .AddTo(UntilDestroyed);
}

void SimpleLevelInfoWindow::OnStarted() {
    // Owned by `UntilDestroyed`, since the task uses this window after its wait.
    UntilDestroyed.Run(BindSelectedLevel(_boostsProvider->GetToolsetAsync()), "showing levels");
}

Task<> SimpleLevelInfoWindow::BindSelectedLevel(Promise<IBoostsToolset*> boosts) {
    // The subscription below keeps this plain pointer, so the toolset must live as long as the
    // window.
    IBoostsToolset* toolset = co_await boosts;
    (_navigation->LatestSelectedLevel | WhereNotNull())
        .Subscribe([this, toolset](const auto& level) {
            if (_navigation->NavigationType.Value() != MapNavigationTypeEnum::Free) return;
            FillAndPlaceBag(*toolset);
            bool hasPieces = ShowLevel(*level, *_levelTranslation);
            FitHeight(hasPieces);
            // Assigned on success too, which clears a request left over from an earlier level.
            _shouldReopen = !Contract->Open();
        })
        .AddTo(UntilDestroyed);
}

void SimpleLevelInfoWindow::FillAndPlaceBag(const IBoostsToolset& boosts) {
    constexpr std::size_t FewSlots = 4, ManySlots = 6;
    constexpr float Gap = 38;
    // Four boosts still fit the small bag; a fifth switches to six slots and the wider bag.
    bool isLarge = boosts.GetBoostsEnumerable().size() > FewSlots;
    ShowBag(boosts, isLarge ? ManySlots : FewSlots, *_shop);

    float panelWidth = _panel->Size().X, bagWidth = isLarge ? _largeBagWidth : _smallBagWidth;
    // Half the width of panel, gap and bag together. A panel of 500 and a bag of 382 make 920, so
    // half is 460: the bag's centre goes to 269 and the panel's to -210. The panel then spans -460
    // to 40 and the bag 78 to 460, which leaves the gap of 38.
    float halfWidth = (panelWidth + Gap + bagWidth) / 2;
    _bag->SetSize({bagWidth, _bag->Size().Y});
    _bag->SetAnchoredPosition({halfWidth - bagWidth / 2, _bag->AnchoredPosition().Y});
    _panel->SetAnchoredPosition({panelWidth / 2 - halfWidth, _panel->AnchoredPosition().Y});
}

void SimpleLevelInfoWindow::UpdateSkipOffer(SkipLevelOptionEnum option, const CurrencyAmount& price) {
    LevelInfoWindowBase::UpdateSkipOffer(option, price);
    _skipContainer->SetActive(option != SkipLevelOptionEnum::NoSkip);
}

void SimpleLevelInfoWindow::FitHeight(bool hasPieces) {
    // Changes the height only, as `FillAndPlaceBag` relies on the panel's width.
    _panel->SetSize({_panel->Size().X, hasPieces ? _fullSizeHeight : _minimalHeight});
    _buttons->SetAnchoredPosition(
        {_buttons->AnchoredPosition().X, hasPieces ? _fullSizeButtonsPos : _minimalButtonsPos});
}

void SimpleLevelInfoWindow::ProcessSystemInput(SystemInputEnum command) {
    if (IsBack(command)) {
        Contract->Close();
    } else if (GetNumber(command) >= 0) {
        // The index is one less than the command's number: 3 clicks the boost at index 2.
        BoostsView->Click(GetNumber(command) - 1);
    } else {
        HandleFocusInput(command);
    }
}

}  // namespace Quarro
