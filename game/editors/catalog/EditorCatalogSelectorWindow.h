/*
 * Declares the first step of the choice: three buttons, each tied to one catalog of the provider.
 */
#pragma once

#include "game/content/catalogs/ICatalogProvider.h"
#include "game/ui/windows/UiCanvas.h"

namespace Quarro {

class AdvancedButtonWrapper;
class MainEditorModel;

// Asks which catalog to edit. `EditorActionSelectorWindow` follows.
class EditorCatalogSelectorWindow : public ComponentOf<EditorCatalogSelectorWindow, UiCanvas> {
public:
    static void Describe(Description<EditorCatalogSelectorWindow>& fields);
    void Construct(MainEditorModel& model, IReadonlyCatalogProvider& catalogs);

private:
    using CatalogPointer = IReadonlyCatalogProvider::CatalogPointer;
    // Makes a click close this window and publish the catalog, or do nothing while `catalog` holds
    // null.
    void BindButton(AdvancedButtonWrapper& button, const ReadOnlyProperty<CatalogPointer>& catalog);

    Ref<AdvancedButtonWrapper> _localButton;
    Ref<AdvancedButtonWrapper> _tutorialButton;
    Ref<AdvancedButtonWrapper> _productionButton;

    // Set by `Construct` and not owned; the click handlers use it.
    MainEditorModel* _model = nullptr;
};

}  // namespace Quarro
