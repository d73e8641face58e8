/*
 * Runs the panel for maps with linear navigation. The navigation state opens and closes it, while
 * the pointed cell sets `_selectedKind`, which decides the content, the button groups, the height
 * and what Ok does. A level's data arrives separately through `LatestSelectedLevel`, possibly
 * later than the selection, and sets `_hasPieces`. `Construct` must run before `OnStarted`, whose
 * two tasks use the models stored there.
 */
#include "game/map/ui/LevelInfoAndNavigationWindow.h"

#include "engine/animation/ObjectTweens.h"
#include "engine/flow/Operators.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/ui/UiTweens.h"
#include "game/app/StreamOperators.h"
#include "game/app/UiBindings.h"
#include "game/content/items/StageItem.h"
#include "game/economy/shop/BoostsInfoView.h"
#include "game/input/SystemInputEnum.h"
#include "game/map/builder/MapBuilderModel.h"
#include "game/map/navigation/MapNavigationModel.h"
#include "game/map/objects/MapLevelObject.h"
#include "game/map/progress/ProgressModel.h"
#include "game/map/scene/MapManagerModel.h"
#include "game/map/ui/MapUiModel.h"
#include "game/map/ui/PortalView.h"
#include "game/services/localization/FontLocalization.h"
#include "game/services/localization/TranslationManager.h"
#include "game/ui/buttons/AdvancedButtonWrapper.h"
#include "game/ui/windows/UIManagerModel.h"

namespace Quarro {

REGISTER_COMPONENT(LevelInfoAndNavigationWindow);

constexpr int BagSlots = 6;

void LevelInfoAndNavigationWindow::Describe(Description<LevelInfoAndNavigationWindow>& fields) {
    fields.Include<LevelInfoWindowBase>()
        .Require("PrevLevelButton", &LevelInfoAndNavigationWindow::_prevLevelButton)
        .Require("NextLevelButton", &LevelInfoAndNavigationWindow::_nextLevelButton)
        .Add("PanelAndBag", &LevelInfoAndNavigationWindow::_panelAndBag)
        .Add("LevelView", &LevelInfoAndNavigationWindow::_levelViews)
        .Require("PortalView", &LevelInfoAndNavigationWindow::_portalView)
        .Require("LevelButtonsGroup", &LevelInfoAndNavigationWindow::_levelButtonsGroup)
        .Require("SkipCanvasGroup", &LevelInfoAndNavigationWindow::_skipCanvasGroup)
        .Require("LevelInfoPlacement", &LevelInfoAndNavigationWindow::_panel)
        .Add("FullSizeHeight", &LevelInfoAndNavigationWindow::_fullSizeHeight)
        .Add("MinimalHeight", &LevelInfoAndNavigationWindow::_minimalHeight)
        .Add("PortalHeight", &LevelInfoAndNavigationWindow::_portalHeight);
}

void LevelInfoAndNavigationWindow::Construct(MapUiModel& ui, MapNavigationModel& navigation,
                                             MapBuilderModel& builder,
                                             LevelTranslationModel& levelTranslation,
                                             MapManagerModel& manager, ProgressModel& progress,
                                             IBoostsToolsetProvider& boosts, IBoostShopManager& shop,
                                             IWalletToolsetProvider& wallet, UIManagerModel& windows) {
    // These are plain pointers that the window doesn't own. The tasks and input handlers use them
    // later, so the models must outlive the window.
    _manager = &manager;
    _navigation = &navigation;
    _levelTranslation = &levelTranslation;
    _progress = &progress;
    _boostsProvider = &boosts;
    _shop = &shop;
    _walletProvider = &wallet;
    // This window is part of the map, so count it as one of the scene's own windows. Otherwise
    // `SceneModel::IsCovered` would be true while it is open.
    Contract->State
        .Subscribe([&windows](CanvasStage stage) {
            // Every stage except `Closed` counts as open, so the count stays at 2 through the
            // opening and closing animations.
            windows.SceneWindowCount.Set(stage == CanvasStage::Closed ? 1 : 2);
        })
        .AddTo(UntilDestroyed);
    BindButtons(ui, navigation);
    BindNavigation(navigation, builder);
    BindButtonGroups(ui);
}

void LevelInfoAndNavigationWindow::OnStarted() {
    // Two separate tasks, so that showing levels doesn't have to wait for the wallet, nor the
    // portal for the boosts.
    UntilDestroyed.Run(BindPanelContent(_walletProvider->GetToolsetAsync()), "showing the portal's parts");
    UntilDestroyed.Run(BindSelectedLevel(_boostsProvider->GetToolsetAsync()), "showing levels");
}

void LevelInfoAndNavigationWindow::BindNavigation(MapNavigationModel& navigation, MapBuilderModel& builder) {
    BindTo(navigation.SelectPreviousObject, *_prevLevelButton).AddTo(UntilDestroyed);
    BindTo(navigation.SelectNextObject, *_nextLevelButton).AddTo(UntilDestroyed);
    // The window can't open or close in the middle of an animation, so check again after each one.
    CombineLatest(navigation.NavigationType, navigation.IsNavigationEnabled, Contract->State)
        .Subscribe([this](MapNavigationTypeEnum type, bool isEnabled, CanvasStage stage) {
            // If navigation is disabled while the window is still opening, neither line below
            // applies. Once the stage becomes `Opened`, this runs again and closes it.
            bool shouldBeOpen = type == MapNavigationTypeEnum::Linear && isEnabled;
            if (shouldBeOpen && stage == CanvasStage::Closed) Contract->Open();
            if (!shouldBeOpen && stage == CanvasStage::Opened) Contract->Close();
        })
        .AddTo(UntilDestroyed);
    navigation.PointedCell
        .Subscribe([this, &builder](Vector2Int cell) {
            // A cell without a selectable object leaves the kind as it was, so the panel keeps
            // showing the last selection.
            if (Ref<MapObject> object = builder.SelectableObjectAt(cell)) _selectedKind.Set(object->Kind());
        })
        .AddTo(UntilDestroyed);
}

// Shows or hides a group by fading it and changing its width. `hiddenScaleX` is its horizontal scale when
// hidden.
static Tween AnimateGroup(CanvasGroup& group, bool isShown, float hiddenScaleX) {
    constexpr double Seconds = 0.2;
    SceneObject& object = group.Object();
    // The group must be active before it fades in, or the animation would not be seen. When
    // hiding, it stays active until the end of the animation.
    if (isShown) object.SetActive(true);
    Sequence sequence;
    sequence.Append(ScaleXTo(object, isShown ? 1 : hiddenScaleX, Seconds))
        .Join(FadeTo(group, isShown ? 1 : 0, Seconds));
    return std::move(sequence).OnEnd([&object, isShown] { object.SetActive(isShown); });
}

void LevelInfoAndNavigationWindow::BindButtonGroups(MapUiModel& ui) {
    (_selectedKind | Select([](MapObjectEnum kind) { return kind == MapObjectEnum::Level; }) |
     DistinctUntilChanged())
        .Subscribe([this](bool isAtLevel) {
            // Going from the portal to a gate doesn't get here, since the flag stays false and
            // `DistinctUntilChanged` drops the repeat. The group therefore isn't animated again
            // while it is hidden.
            _levelButtonsTween = AnimateGroup(*_levelButtonsGroup, isAtLevel, 0.5f);
        })
        .AddTo(UntilDestroyed);
    (ui.SkipLevelOptions |
     Select([](SkipLevelOptionEnum option) { return option != SkipLevelOptionEnum::NoSkip; }) |
     DistinctUntilChanged())
        .Subscribe([this](bool isOffered) { _skipTween = AnimateGroup(*_skipCanvasGroup, isOffered, 0); })
        .AddTo(UntilDestroyed);
}

void LevelInfoAndNavigationWindow::FitHeight() {
    constexpr double Seconds = 0.3;
    UiRect& panel = *_panel;
    // The portal is tested first because `_hasPieces` still describes the last level shown. With
    // the default heights, going from a level with pieces to the portal gives 320, not 400.
    float height = _selectedKind.Value() == MapObjectEnum::Portal ? _portalHeight
                   : _hasPieces                                   ? _fullSizeHeight
                                                                  : _minimalHeight;
    // Starts from the height that the panel has now, so a change of selection in the middle of an
    // animation causes no jump.
    _heightTween = Animate([&panel] { return panel.Size().Y; },
                           [&panel](float currentHeight) {
                               // The width is read again at each step, so the animation doesn't
                               // undo a change made to it meanwhile.
                               panel.SetSize({panel.Size().X, currentHeight});
                           },
                           height, Seconds)
                       .BoundTo(panel);
}

Task<> LevelInfoAndNavigationWindow::BindPanelContent(Promise<IWalletToolset*> walletPromise) {
    IWalletToolset* wallet = co_await walletPromise;
    _selectedKind
        .Subscribe([this, wallet](MapObjectEnum kind) {
            bool isAtPortal = kind == MapObjectEnum::Portal;
            for (const Ref<SceneObject>& object : _panelAndBag)
                object->SetActive(isAtPortal || kind == MapObjectEnum::Level);
            for (const Ref<SceneObject>& view : _levelViews) view->SetActive(kind == MapObjectEnum::Level);
            _portalView->Object().SetActive(isAtPortal);
            // For a newly selected level, `_hasPieces` may still belong to the previous one.
            // `BindSelectedLevel` calls `FitHeight` again when the new level's data arrives.
            FitHeight();
            if (!isAtPortal) return;
            LevelTitle->SetText(
                Corvane::SDK::Localization::TranslationManager::GetTranslation("windows.portal.title"));
            // Refresh first, so that the animation shows the current number of parts.
            _portalView->Refresh(*_progress->Stage().Value()->Stage, *wallet);
            _portalView->AnimateShow();
        })
        .AddTo(UntilDestroyed);
    wallet->Currencies()
        .AsStream()
        .Subscribe([this, wallet](const CurrencyLimitedAmount&) {
            // While the portal isn't selected, changes in the wallet can be ignored, because
            // selecting it refreshes the view anyway. Here the view is updated without repeating
            // its entrance animation.
            if (_selectedKind.Value() == MapObjectEnum::Portal)
                _portalView->Refresh(*_progress->Stage().Value()->Stage, *wallet);
        })
        .AddTo(UntilDestroyed);
}

Task<> LevelInfoAndNavigationWindow::BindSelectedLevel(Promise<IBoostsToolset*> boosts) {
    IBoostsToolset* toolset = co_await boosts;
    // Show the bag once, not for each level: it swings when it is shown, and should hang still while the
    // player goes from level to level.
    (_navigation->NavigationType |
     Where([](MapNavigationTypeEnum type) { return type == MapNavigationTypeEnum::Linear; }))
        .Subscribe([this, toolset] { ShowBag(*toolset, BagSlots, *_shop); })
        .AddTo(UntilDestroyed);
    (_navigation->LatestSelectedLevel | WhereNotNull())
        .Subscribe([this](const auto& level) {
            // Levels can also be selected under other kinds of navigation, and this panel has no
            // part in those.
            if (_navigation->NavigationType.Value() != MapNavigationTypeEnum::Linear) return;
            // Store the result before calling `FitHeight`, which reads it. If the player has moved
            // on to the portal by now, the height remains the portal's.
            _hasPieces = ShowLevel(*level, *_levelTranslation);
            FitHeight();
        })
        .AddTo(UntilDestroyed);
}

void LevelInfoAndNavigationWindow::ProcessOk() {
    // Ok has nothing to do at the portal. At any other object that isn't a level, it acts as a
    // click on the map.
    if (_selectedKind.Value() == MapObjectEnum::Portal) return;
    if (_selectedKind.Value() != MapObjectEnum::Level) {
        _manager->ScreenClick.Execute();
        return;
    }
    // The selected level's data takes a moment to load. Until then, `PlayCommand` would start the level that
    // was selected before.
    const auto& latestLevel = _navigation->LatestSelectedLevel.Value();
    // Compares cells to see whether the data has caught up. If the player points at (4, 2) while
    // the latest loaded level is at (3, 2), Ok does nothing. The null checks cover the time before
    // a first level has loaded.
    if (latestLevel && latestLevel->LevelObject &&
        latestLevel->LevelObject->Cell() == _navigation->PointedCell.Value())
        PlayCommand.Execute();
}

void LevelInfoAndNavigationWindow::ProcessSystemInput(SystemInputEnum command) {
    switch (command) {
        case SystemInputEnum::Escape:
        case SystemInputEnum::Cancel:
            // Leaves the map instead of closing the panel, which `BindNavigation` would open again
            // while navigation stays linear and enabled.
            _manager->Exit.Execute();
            return;
        case SystemInputEnum::NavigationLeft:
            // Clicks the button instead of running the navigation command directly, so the key and
            // the button take the same path.
            return _prevLevelButton->Click();
        case SystemInputEnum::NavigationRight:
            return _nextLevelButton->Click();
        case SystemInputEnum::Ok:
            return ProcessOk();
        case SystemInputEnum::ActionR1:
            // `SkipLevelOptions` is tracked apart from the selected kind, so check that a level is
            // selected before skipping.
            if (_selectedKind.Value() == MapObjectEnum::Level) SkipCommand.Execute();
            return;
        default:
            return;
    }
}

}  // namespace Quarro
