/*
 * Offers what can be done with the catalog held in `MainEditorModel`. Publishing a catalog there
 * opens the window, and its opening event has `SetupUi` read the same property to fill in the
 * title and hide the buttons that don't apply. The action buttons run the model's commands, while
 * closing runs `OpenCatalogSelector` to return to the choice before.
 */
#include "game/editors/catalog/EditorActionSelectorWindow.h"

#include "engine/scene/RefField.h"
#include "engine/scene/RegisterComponent.h"
#include "game/app/UiBindings.h"
#include "game/content/catalogs/CatalogSettings.h"
#include "game/editors/EditorNames.h"
#include "game/editors/MainEditorModel.h"
#include "game/input/SystemInputEnum.h"
#include "game/services/localization/FontLocalization.h"
#include "game/ui/buttons/AdvancedButtonWrapper.h"

#include <algorithm>
#include <cctype>

namespace Quarro {

using Corvane::SDK::Localization::TranslationManager;

REGISTER_COMPONENT(EditorActionSelectorWindow);

void EditorActionSelectorWindow::Describe(Description<EditorActionSelectorWindow>& fields) {
    fields.Include<UiCanvas>()
        .Require("Title", &EditorActionSelectorWindow::_title)
        .Require("EditLevelButton", &EditorActionSelectorWindow::_editLevelButton)
        .Require("TestMapButton", &EditorActionSelectorWindow::_testMapButton)
        .Require("EditMapButton", &EditorActionSelectorWindow::_editMapButton)
        .Require("CloseButton", &EditorActionSelectorWindow::_closeButton);
}

void EditorActionSelectorWindow::Construct(MainEditorModel& model) {
    _model = &model;
    BindTo(model.EditLevels, *_editLevelButton).AddTo(UntilDestroyed);
    BindTo(model.TestMap, *_testMapButton).AddTo(UntilDestroyed);
    BindTo(model.EditMap, *_editMapButton).AddTo(UntilDestroyed);
    _closeButton->OnClick().Subscribe([this] { Close(); }).AddTo(UntilDestroyed);
    (model.SelectedCatalog | WhereNotNull()).Subscribe([this] { Contract->Open(); }).AddTo(UntilDestroyed);
    // Reads the catalog on opening rather than earlier, so the property must be set before the
    // window opens.
    Contract->OnOpening.Subscribe([this] { SetupUi(*_model->SelectedCatalog.Value()); })
        .AddTo(UntilDestroyed);
}

void EditorActionSelectorWindow::SetupUi(const ILevelCatalog& catalog) const {
    const std::string& label = catalog.Label();
    const std::size_t space = label.find(' ');
    // Takes the first word, or the whole label if it has no space or starts with one. "Local
    // Levels" gives "Local", the key "editor.catalog.local" and, if that has no translation, the
    // title "LOCAL".
    std::string title = label.substr(0, space == 0 ? std::string::npos : space), key = "editor.catalog.";
    std::ranges::transform(title, std::back_inserter(key), [](unsigned char c) { return std::tolower(c); });
    std::ranges::transform(title, title.begin(), [](unsigned char c) { return std::toupper(c); });
    const std::string* name = TranslationManager::TryGetTranslation(key);
    _title->SetText(EditorText("editor.options", name ? *name : title));
    const auto& productionCatalogs = CatalogSettings::Instance()->ProductionSet;
    // Compares addresses, so only the very objects in `ProductionSet` count, not a catalog with
    // equal content.
    const bool isProduction = std::ranges::any_of(
        productionCatalogs, [&catalog](const auto& each) { return each.get() == &catalog; });
    const bool hasMap = HasMap(catalog.Options());
    _testMapButton->Object().SetActive(hasMap && !isProduction);
    _editMapButton->Object().SetActive(hasMap);
}

void EditorActionSelectorWindow::ProcessSystemInput(SystemInputEnum command) {
    if (IsBack(command)) return Close();
    HandleFocusInput(command);
}

void EditorActionSelectorWindow::Close() const {
    // The selector is opened only if `Contract` reports that this window did close.
    if (Contract->Close()) _model->OpenCatalogSelector.Execute();
}

}  // namespace Quarro
