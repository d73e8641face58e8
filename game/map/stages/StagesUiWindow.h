#pragma once

#include "game/economy/inventory/IWalletToolset.h"
#include "game/map/stages/StagesScrollView.h"
#include "game/ui/carousel/CarouselWindow.h"

namespace Corvane::SDK::Localization {
class FontLocalization;
}
namespace Engine {
class Figure;
class UiLabel;
}  // namespace Engine

namespace Quarro {

class StageSelectionModel;

// The window where the player chooses a stage. For an unlocked stage, it shows how many stars he has won
// there. For a locked one, it shows how many parts he has of the previous stage's artifact: once that is
// complete, the stage is unlocked.
class StagesUiWindow : public ComponentOf<StagesUiWindow, CarouselWindow> {
public:
    static void Describe(Description<StagesUiWindow>& fields);
    void Construct(StageSelectionModel& model, IWalletToolsetProvider& wallet);

protected:
    // Goes to the selected stage.
    void UseSelected() override;

private:
    Task<> Bind(Promise<IWalletToolset*> wallet);
    void ShowStages();
    void SetUiForStage();
    void ShowPanel(const Ref<SceneObject>& panel);
    bool IsStageUnlocked(const StageItem& stage) const;
    Task<> Choose();
    // Puts Pelko on a stage of the carousel. Returns false if he is already there, or the stage has no place
    // for him.
    bool TryPutPelkoOn(const Ref<StageView>& view);
    // Lets Pelko fall onto a stage of the carousel. Ends a moment after he has landed.
    Task<> DropPelkoOn(Ref<StageView> view);
    // Puts Pelko back where he was, if the window closes while he is on his way to a stage.
    void CancelChoice();

    Ref<Corvane::SDK::Localization::FontLocalization> _stageTitle;
    Ref<SceneObject> _titleGroup;
    Ref<StagesScrollView> _scrollView;
    Ref<AdvancedButtonWrapper> _selectButton;
    // The parent of `_selectButton`, animated to draw attention to it.
    Ref<SceneObject> _selectGroup;
    // Pelko with his shadow, attached to the stage that he stands on.
    Ref<SceneObject> _pelkoGroup;
    // Pelko's figure alone, which falls while his shadow waits below.
    Ref<Figure> _pelko;
    Ref<UiLabel> _counter;
    Ref<SceneObject> _counterContainer;
    Ref<SceneObject> _completePanel;
    Ref<SceneObject> _notCollectedPanel;
    Ref<SceneObject> _lockedPanel;
    Ref<SceneObject> _toBeContinuedPanel;

    StageSelectionModel* _model = nullptr;
    IWalletToolset* _wallet = nullptr;
    Ref<StageView> _viewWithPelko;
    Ref<StageView> _viewBeforeChoice;
    Ref<SceneObject> _shownPanel;

    Property<bool> _isPelkoMoving;
    Property<bool> _isInteractable;
    Property<bool> _canChoose;
    Command<> _chooseCommand{_canChoose.AsReadOnly()};
    Disposables _pendingChoice;
};

}  // namespace Quarro
