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

// Where the player chooses a stage. Of the open ones it shows the stars, of the next one what its door still
// lacks.
class StagesUiWindow : public ComponentOf<StagesUiWindow, CarouselWindow> {
public:
    static void Describe(Description<StagesUiWindow>& fields);
    void Construct(StageSelectionModel& model, IWalletToolsetProvider& wallet);

protected:
    // Goes there.
    void UseSelected() override;

private:
    Task<> Bind(Promise<IWalletToolset*> wallet);
    void ShowStages();
    void SetUiForStage();
    void ShowPanel(const Ref<SceneObject>& panel);
    bool IsStageUnlocked(const StageItem& stage) const;
    Task<> Choose();
    // False if he stands there already.
    bool PutPelkoOn(const Ref<StageView>& card);
    // He falls onto it.
    Task<> GoTo(Ref<StageView> card);
    // Whoever closes it while he is on his way stays.
    void BreakOff();

    Ref<Corvane::SDK::Localization::FontLocalization> _stageTitle;
    Ref<SceneObject> _titleGroup;
    Ref<StagesScrollView> _scrollView;
    Ref<AdvancedButtonWrapper> _selectButton;
    // With its glow.
    Ref<SceneObject> _selectGroup;
    Ref<SceneObject> _carTemplate;
    // He himself: what falls, while his shadow waits below.
    Ref<Figure> _pelko;
    Ref<UiLabel> _counter;
    Ref<SceneObject> _counterContainer;
    Ref<SceneObject> _completePanel;
    Ref<SceneObject> _notCollectedPanel;
    Ref<SceneObject> _lockedPanel;
    Ref<SceneObject> _toBeContinuedPanel;

    StageSelectionModel* _model = nullptr;
    IWalletToolset* _wallet = nullptr;
    Ref<StageView> _pelkoIsAt;
    Ref<StageView> _pelkoWasAt;
    Ref<SceneObject> _shownPanel;

    Property<bool> _isGoing;
    Property<bool> _isInteractable;
    Property<bool> _canSelect;
    Command<> _select{_canSelect.AsReadOnly()};
    Disposables _choosing;
};

}  // namespace Quarro
