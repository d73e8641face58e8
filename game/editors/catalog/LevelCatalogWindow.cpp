/*
 * Shows the levels of `CatalogEditorModel` as rows and turns clicks into the model's commands.
 * `Construct` hides the template and builds the rows, and `SetupList` matches them to the model
 * again when the number of levels changes. The window's visibility follows `UiState`, so closing
 * means changing that state, not the window itself.
 */
#include "game/editors/catalog/LevelCatalogWindow.h"

#include "engine/scene/Copies.h"
#include "engine/scene/RefField.h"
#include "engine/scene/RegisterComponent.h"
#include "game/app/UiBindings.h"
#include "game/input/SystemInputEnum.h"
#include "game/ui/buttons/AdvancedButtonWrapper.h"
#include "game/ui/windows/OpenWhile.h"

namespace Quarro {

REGISTER_COMPONENT(LevelCatalogWindow);

void LevelCatalogWindow::Describe(Description<LevelCatalogWindow>& fields) {
    fields.Include<UiCanvas>()
        .Require("ItemTemplate", &LevelCatalogWindow::_itemTemplate)
        .Require("CreateButton", &LevelCatalogWindow::_createButton)
        .Require("CloseButton", &LevelCatalogWindow::_closeButton);
}

void LevelCatalogWindow::Construct(CatalogEditorModel& model) {
    using StateEnum = CatalogEditorModel::StateEnum;
    _model = &model;
    _itemTemplate->Object().SetActive(false);
    (model.Levels.CountChanged() | LastOfFrame())
        .Subscribe([this] { SetupList(false); })
        .AddTo(UntilDestroyed);
    BindTo(model.ShowLevelCreationMenu, *_createButton).AddTo(UntilDestroyed);
    model.CanCreateNewLevel
        .Subscribe([this](bool canCreate) { _createButton->Object().SetActive(canCreate); })
        .AddTo(UntilDestroyed);
    _closeButton->OnClick().Subscribe([this] { CloseWindowAndEditor(); }).AddTo(UntilDestroyed);
    SetupList(true);
    OpenWhile(model.UiState | Select([](StateEnum state) { return state == StateEnum::Catalog; }), *Contract)
        .AddTo(UntilDestroyed);
}

Ref<CatalogListItem> LevelCatalogWindow::AddRow() {
    SceneObject& pattern = _itemTemplate->Object();
    SceneObject& row = Instantiate(pattern);
    // The template was hidden in `Construct`, so its copy has to be shown explicitly.
    row.SetActive(true);
    auto& item = row.Need<CatalogListItem>();
    auto selectAs = [this](CatalogEditorSelectionEnum type) {
        return [this, type](const LevelMeta& level) { _model->Selected.Execute({type, level}); };
    };
    item.OnEditClick.Subscribe(selectAs(CatalogEditorSelectionEnum::Load)).AddTo(UntilDestroyed);
    item.OnPlayClick.Subscribe(selectAs(CatalogEditorSelectionEnum::Play)).AddTo(UntilDestroyed);
    item.OnDeleteClick.Subscribe([this](const LevelMeta& level) { _model->Delete.Execute(level); })
        .AddTo(UntilDestroyed);
    return item;
}

// Matches rows to levels by id. With rows A and B and levels B and C, B keeps its row, C gets a
// new one and A's is deleted.
void LevelCatalogWindow::SetupList(bool skipAnimation) {
    std::map<std::string, Ref<CatalogListItem>> oldRows = std::exchange(_items, {});
    int index = 0;
    for (const LevelPresentationData& level : _model->Levels) {
        // For an unknown id this adds an empty entry, which is erased on the next line, so a null
        // `row` means a new level.
        Ref<CatalogListItem> row = oldRows[level.Meta.Id];
        oldRows.erase(level.Meta.Id);
        if (!row) {
            row = AddRow();
            // The first level goes to place 1, leaving place 0 free. Rows that are kept aren't
            // moved.
            row->Object().SetSiblingIndex(index + 1);
        }
        row->Setup(level);
        _items[level.Meta.Id] = row;
        ++index;
    }
    for (const auto& [id, row] : oldRows) {
        if (row) row->Delete(skipAnimation);
    }
}

void LevelCatalogWindow::ProcessSystemInput(SystemInputEnum command) {
    UiCanvas::ProcessSystemInput(command);
    if (IsBack(command)) CloseWindowAndEditor();
}

void LevelCatalogWindow::CloseWindowAndEditor() {
    // Closes this window, and keeps it closed while the scene changes.
    _model->UiState.Set(CatalogEditorModel::StateEnum::None);
    // The empty selection goes out by the command that also carries the rows' choices, so
    // listeners for a choice hear of the closing too.
    _model->Selected.Execute({});
    _model->Exit.Execute();
}

}  // namespace Quarro
