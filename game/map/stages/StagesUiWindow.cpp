#include "game/map/stages/StagesUiWindow.h"

#include "engine/animation/Figure.h"
#include "engine/animation/ObjectTweens.h"
#include "engine/flow/Operators.h"
#include "engine/scene/RegisterComponent.h"
#include "game/app/StreamOperators.h"
#include "game/app/UiBindings.h"
#include "game/content/items/StagesDatabase.h"
#include "game/economy/TextExtensions.h"
#include "game/map/progress/StageSelectionManager.h"
#include "game/services/localization/FontLocalization.h"
#include "game/services/localization/TextPalette.h"
#include "game/services/localization/TranslationManager.h"
#include "game/ui/buttons/AdvancedButtonWrapper.h"

namespace Quarro {

REGISTER_COMPONENT(StagesUiWindow);

void StagesUiWindow::Describe(Description<StagesUiWindow>& fields) {
    fields.Include<CarouselWindow>()
        .Require("StageTitle", &StagesUiWindow::_stageTitle)
        .Require("TitleGroup", &StagesUiWindow::_titleGroup)
        .Require("ScrollView", &StagesUiWindow::_scrollView)
        .Require("SelectButton", &StagesUiWindow::_selectButton)
        .Require("SelectGroup", &StagesUiWindow::_selectGroup)
        .Require("CarTemplate", &StagesUiWindow::_pelkoGroup)
        .Require("Pelko", &StagesUiWindow::_pelko)
        .Require("Counter", &StagesUiWindow::_counter)
        .Require("CounterContainer", &StagesUiWindow::_counterContainer)
        .Require("CompletePanel", &StagesUiWindow::_completePanel)
        .Require("NotCollectedPanel", &StagesUiWindow::_notCollectedPanel)
        .Require("LockedPanel", &StagesUiWindow::_lockedPanel)
        .Require("ToBeContinuedPanel", &StagesUiWindow::_toBeContinuedPanel);
}

void StagesUiWindow::Construct(StageSelectionModel& model, IWalletToolsetProvider& wallet) {
    _model = &model;
    _pelkoGroup->SetActive(false);
    for (const Ref<SceneObject>& panel :
         {_completePanel, _notCollectedPanel, _lockedPanel, _toBeContinuedPanel}) {
        panel->SetActive(false);
        panel->SetLocalScale({0, 0});
    }
    UntilDestroyed.Run(Bind(wallet.GetToolsetAsync()), "showing the stages");
}

Task<> StagesUiWindow::Bind(Promise<IWalletToolset*> wallet) {
    _wallet = co_await wallet;
    CombineLatest(Contract->State, _isPelkoMoving)
        .Subscribe([this](CanvasStage stage, bool isPelkoMoving) {
            _isInteractable.Set(stage == CanvasStage::Opened && !isPelkoMoving);
        })
        .AddTo(UntilDestroyed);
    _model->Open.Subscribe([this] { Contract->Open(); }).AddTo(UntilDestroyed);
    _model->Close.Subscribe([this] { Contract->Close(); }).AddTo(UntilDestroyed);
    // Load the stages only once the window opens: until then, nobody can see them.
    (Contract->OnOpening | First()).Subscribe([this] { ShowStages(); }).AddTo(UntilDestroyed);
}

void StagesUiWindow::ShowStages() {
    _scrollView->Configure(_model->SelectedStage.Value(), _isInteractable);
    BindCarousel(*_scrollView);
    BindTo(_model->Close, *CloseButton).AddTo(UntilDestroyed);
    _chooseCommand.Subscribe([this] { _pendingChoice.Run(Choose(), "choosing a stage"); })
        .AddTo(UntilDestroyed);
    Contract->OnClosing.Subscribe([this] { CancelChoice(); }).AddTo(UntilDestroyed);
    BindTo(_chooseCommand, *_selectButton).AddTo(UntilDestroyed);

    // The progress may still be loading, and unlock a stage while the player is looking at it.
    std::vector<Stream<Unit>> changes;
    auto toUnit = Select([](const auto&) { return Unit{}; });
    for (const auto& [id, isUnlocked] : _model->UnlockedState) changes.push_back(isUnlocked | toUnit);
    changes.push_back(_isInteractable | toUnit);
    changes.push_back(_scrollView->SelectedItem() | toUnit);
    Merge(std::move(changes)).Subscribe([this] { SetUiForStage(); }).AddTo(UntilDestroyed);
    // The carousel opens at the current stage, where Pelko already stands.
    (_scrollView->SelectedView() | WhereNotNull() | First())
        .Subscribe([this](const Ref<StageView>& view) { TryPutPelkoOn(view); })
        .AddTo(UntilDestroyed);
}

bool StagesUiWindow::IsStageUnlocked(const StageItem& stage) const {
    auto found = _model->UnlockedState.find(stage.ResourceId);
    return found != _model->UnlockedState.end() && found->second.Value();
}

void StagesUiWindow::SetUiForStage() {
    using Utils::TextFormatting::PaletteTypeEnum;
    const StageOption* option = _scrollView->SelectedItem().Value();
    if (!option) return;
    const StageItem* stage = option->Stage.get();
    bool isUnlocked = stage && IsStageUnlocked(*stage);
    _canChoose.Set(isUnlocked && _isInteractable.Value());
    _selectGroup->SetActive(stage != nullptr);
    _counterContainer->SetActive(stage != nullptr);
    _titleGroup->SetActive(stage != nullptr);
    if (!stage) return ShowPanel(_toBeContinuedPanel);
    _stageTitle->SetText(
        Corvane::SDK::Localization::TranslationManager::GetTranslation(stage->TranslationKey));

    CurrencyLimitedAmount count;
    if (isUnlocked) {
        count = _wallet->GetCurrency(stage->StarCurrency).Value();
        ShowPanel(count.Limit > 0 && count.Amount >= count.Limit ? _completePanel : _notCollectedPanel);
    } else {
        // A locked stage always has a previous one, since the first is always open.
        std::shared_ptr<const StageItem> previous = StagesDatabase::Instance()->GetPrevious(*stage);
        count =
            _wallet->GetCurrency(previous->ArtifactCurrency).Value().WithLimit(previous->ArtifactPartsTotal);
        ShowPanel(_lockedPanel);
    }
    auto palette = Core::Databases::TextPaletteDatabase::GetItem(PaletteTypeEnum::DarkBackground);
    TextExtensions::SetCurrency(*_counter, count, palette.get());
}

void StagesUiWindow::ShowPanel(const Ref<SceneObject>& panel) {
    constexpr double GrowSeconds = 0.25, ShrinkSeconds = 0.2;
    if (panel == _shownPanel) return;
    Ref<SceneObject> old = std::exchange(_shownPanel, panel);
    panel->SetActive(true);
    KillTweens(*panel);
    ScaleTo(*panel, 1, GrowSeconds).Detach();
    if (!old) return;
    KillTweens(*old);
    ScaleTo(*old, 0, ShrinkSeconds).Detach();
}

Task<> StagesUiWindow::Choose() {
    const StageOption* option = _scrollView->SelectedItem().Value();
    if (!option || !option->Stage || !_scrollView->IsLockedOnValue().Value()) co_return;
    std::shared_ptr<const StageItem> stage = option->Stage;
    if (stage != _model->SelectedStage.Value()) co_await DropPelkoOn(_scrollView->SelectedView().Value());
    Contract->Close();
    _model->SelectedStage.Publish(stage);
}

bool StagesUiWindow::TryPutPelkoOn(const Ref<StageView>& view) {
    if (!view || !view->CarPoint || view == _viewWithPelko) return false;
    _viewWithPelko = view;
    _pelkoGroup->SetParent(*view->CarPoint, false);
    _pelkoGroup->SetLocalPosition({});
    _pelkoGroup->SetActive(true);
    return true;
}

Task<> StagesUiWindow::DropPelkoOn(Ref<StageView> view) {
    constexpr double FallSeconds = 0.5, RestSeconds = 0.7;
    // In cells, the unit in which Pelko's figure is drawn. High enough to start above the top of even the
    // tallest screen.
    constexpr float FallHeight = 5.5f;
    _viewBeforeChoice = _viewWithPelko;
    if (!TryPutPelkoOn(view)) co_return;
    _isPelkoMoving.Set(true);
    Subscription endOfMoving = Subscription::OnEnd([this] { _isPelkoMoving.Set(false); });
    _pelko->Play(0, "Fall", true);
    _pelko->Object().SetLocalPosition({0, FallHeight});
    co_await MoveTo(_pelko->Object(), {}, FallSeconds).Eased(Ease::Linear).InRealTime();
    _pelko->Play(0, "Land");
    _pelko->Queue(0, "Stand", true);
    co_await Delay(RestSeconds);
}

void StagesUiWindow::CancelChoice() {
    if (!_isPelkoMoving.Value()) return;
    _pendingChoice.Clear();
    TryPutPelkoOn(_viewBeforeChoice);
    _pelko->Object().SetLocalPosition({});
    _pelko->Play(0, "Stand", true);
}

void StagesUiWindow::UseSelected() { _selectButton->Click(); }

}  // namespace Quarro
