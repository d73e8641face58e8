/*
 * Lets the user pick one of three catalogs and hands it to the next window. `OpenCatalogSelector`
 * opens this window, and a click closes it and publishes the catalog in `MainEditorModel`. The
 * selected stage decides separately whether the tutorial button is shown.
 */
#include "game/editors/catalog/EditorCatalogSelectorWindow.h"

#include "engine/scene/RefField.h"
#include "engine/scene/RegisterComponent.h"
#include "game/content/items/StagesDatabase.h"
#include "game/editors/MainEditorModel.h"
#include "game/ui/buttons/AdvancedButtonWrapper.h"

namespace Quarro {

REGISTER_COMPONENT(EditorCatalogSelectorWindow);

void EditorCatalogSelectorWindow::Describe(Description<EditorCatalogSelectorWindow>& fields) {
    fields.Include<UiCanvas>()
        .Require("LocalButton", &EditorCatalogSelectorWindow::_localButton)
        .Require("TutorialButton", &EditorCatalogSelectorWindow::_tutorialButton)
        .Require("ProductionButton", &EditorCatalogSelectorWindow::_productionButton);
}

void EditorCatalogSelectorWindow::Construct(MainEditorModel& model, IReadonlyCatalogProvider& catalogs) {
    _model = &model;
    model.OpenCatalogSelector.Subscribe([this] { Contract->Open(); }).AddTo(UntilDestroyed);
    BindButton(*_localButton, catalogs.Local());
    BindButton(*_tutorialButton, catalogs.Tutorial());
    BindButton(*_productionButton, catalogs.Production());
    // Only offer the tutorial's levels with the first stage, as they are set in its world.
    model.SelectedStage
        .Subscribe([this](const std::shared_ptr<const StageItem>& stage) {
            _tutorialButton->Object().SetActive(stage && stage == StagesDatabase::Instance()->First());
        })
        .AddTo(UntilDestroyed);
}

void EditorCatalogSelectorWindow::BindButton(AdvancedButtonWrapper& button,
                                             const ReadOnlyProperty<CatalogPointer>& catalog) {
    button.OnClick()
        .Subscribe([this, catalog] {
            // Read on each click, not when binding, so the button follows a catalog that is set or
            // replaced later.
            const CatalogPointer chosenCatalog = catalog.Value();
            // The check for null comes first, so that a click without a catalog leaves the window
            // open. Closing comes before publishing, because publishing opens
            // `EditorActionSelectorWindow`.
            if (!chosenCatalog || !Contract->Close()) return;
            _model->SelectedCatalog.Publish(chosenCatalog);
        })
        .AddTo(UntilDestroyed);
}

}  // namespace Quarro
