#include "game/map/ui/SimpleLevelInfoWindow.h"

#include "engine/flow/Clocks.h"
#include "engine/scene/RegisterComponent.h"
#include "game/app/StreamOperators.h"
#include "game/economy/shop/BoostsInfoView.h"
#include "game/input/SystemInputEnum.h"
#include "game/map/navigation/MapNavigationModel.h"

namespace Quarro {

REGISTER_COMPONENT(SimpleLevelInfoWindow);

void SimpleLevelInfoWindow::Describe(Description<SimpleLevelInfoWindow>& fields) {
    fields.Include<LevelInfoWindowBase>()
        .Require("LevelInfoPlacement", &SimpleLevelInfoWindow::_levelInfoPlacement)
        .Require("BagPlacement", &SimpleLevelInfoWindow::_bagPlacement)
        .Add("MinBagSize", &SimpleLevelInfoWindow::_minBagSize)
        .Add("MaxBagSize", &SimpleLevelInfoWindow::_maxBagSize);
}

void SimpleLevelInfoWindow::Construct(MapUiModel& ui, MapNavigationModel& navigation,
                                      LevelTranslationModel& levelTranslation, IBoostsToolsetProvider& boosts,
                                      IBoostShopManager& shop) {
    BindButtons(ui, navigation);
    SkipCommand.Subscribe([this] { Contract->Close(); }).AddTo(UntilDestroyed);
    Contract->State
        .Subscribe([this](CanvasStage stage) {
            if (stage == CanvasStage::Closed && std::exchange(_isWanted, false)) Contract->Open();
        })
        .AddTo(UntilDestroyed);
    UntilDestroyed.Run(Bind(boosts.GetToolsetAsync(), shop, navigation, levelTranslation), "showing levels");
}

Task<> SimpleLevelInfoWindow::Bind(Promise<IBoostsToolset*> boosts, IBoostShopManager& shop,
                                   MapNavigationModel& navigation,
                                   const LevelTranslationModel& levelTranslation) {
    IBoostsToolset* bag = co_await boosts;
    // A level may be chosen by now; what shows it is wired after this window.
    co_await NextFrame();
    (navigation.LatestSelectedLevel | WhereNotNull())
        .Subscribe([this, bag, &shop, &navigation, &levelTranslation](const auto& level) {
            if (navigation.NavigationType.Value() != MapNavigationTypeEnum::Free) return;
            Pack(*bag, shop);
            ShowLevel(*level, levelTranslation);
            _isWanted = !Contract->Open();
        })
        .AddTo(UntilDestroyed);
}

void SimpleLevelInfoWindow::Pack(const IBoostsToolset& boosts, IBoostShopManager& shop) {
    constexpr std::size_t FewSlots = 4, ManySlots = 6;
    constexpr float Gap = 38;
    bool isLarge = boosts.GetBoostsEnumerable().size() > FewSlots;
    ShowBag(boosts, isLarge ? ManySlots : FewSlots, shop);

    float panel = _levelInfoPlacement->Size().X, bag = isLarge ? _maxBagSize : _minBagSize;
    float half = (panel + Gap + bag) / 2;
    _bagPlacement->SetSize({bag, _bagPlacement->Size().Y});
    _bagPlacement->SetAnchoredPosition({half - bag / 2, _bagPlacement->AnchoredPosition().Y});
    _levelInfoPlacement->SetAnchoredPosition({panel / 2 - half, _levelInfoPlacement->AnchoredPosition().Y});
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
