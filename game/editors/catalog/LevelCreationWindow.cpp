/*
 * Lets the user step the size of a new level and then creates it. The size lives in
 * `CatalogEditorModel`, not here: the buttons write it, and a subscription updates the text and
 * the preview. `UiState` decides whether the window is open, so `Close` merely switches that state
 * back to the list of levels.
 */
#include "game/editors/catalog/LevelCreationWindow.h"

#include "engine/base/Format.h"
#include "engine/base/Guid.h"
#include "engine/scene/RefField.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/ui/UiRect.h"
#include "game/app/UiBindings.h"
#include "game/content/items/StageItem.h"
#include "game/editors/catalog/CatalogEditorModel.h"
#include "game/input/SystemInputEnum.h"
#include "game/ui/buttons/AdvancedButtonWrapper.h"
#include "game/ui/windows/OpenWhile.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(LevelCreationWindow);

void LevelCreationWindow::Describe(Description<LevelCreationWindow>& fields) {
    fields.Include<UiCanvas>()
        .Require("CreateButton", &LevelCreationWindow::_createButton)
        .Require("CloseButton", &LevelCreationWindow::_closeButton)
        .Require("IncHeight", &LevelCreationWindow::_incHeight)
        .Require("DecHeight", &LevelCreationWindow::_decHeight)
        .Require("IncWidth", &LevelCreationWindow::_incWidth)
        .Require("DecWidth", &LevelCreationWindow::_decWidth)
        .Require("LevelExpo", &LevelCreationWindow::_sizePreview)
        .Require("SizeText", &LevelCreationWindow::_sizeText);
}

void LevelCreationWindow::Construct(CatalogEditorModel& model) {
    using StateEnum = CatalogEditorModel::StateEnum;
    _model = &model;
    model.Size
        .Subscribe([this](Vector2Int size) {
            // A 12 by 8 level is shown as a rectangle of 300 by 200.
            constexpr float CellSize = 25;
            _sizeText->SetText(Format("{0}x{1}", size.X, size.Y));
            _sizePreview->SetSizeDelta(static_cast<Vector2>(size) * CellSize);
        })
        .AddTo(UntilDestroyed);
    BindSizeButton(*_incHeight, {0, 1});
    BindSizeButton(*_decHeight, {0, -1});
    BindSizeButton(*_incWidth, {1, 0});
    BindSizeButton(*_decWidth, {-1, 0});
    _createButton->OnClick().Subscribe([this] { CreateLevel(); }).AddTo(UntilDestroyed);
    _closeButton->OnClick().Subscribe([this] { Close(); }).AddTo(UntilDestroyed);
    OpenWhile(model.UiState | Select([](StateEnum state) { return state == StateEnum::Creation; }), *Contract)
        .AddTo(UntilDestroyed);
}

void LevelCreationWindow::BindSizeButton(AdvancedButtonWrapper& button, Vector2Int step) {
    button.OnClick()
        .Subscribe([this, step] {
            const Vector2Int size = _model->Size.Value() + step;
            // Each axis is clamped on its own. A step past a limit gives the old size again, so 1
            // added at `MaxSize` stays at `MaxSize`.
            _model->Size.Set({std::clamp(size.X, LevelMeta::MinSize, LevelMeta::MaxSize),
                              std::clamp(size.Y, LevelMeta::MinSize, LevelMeta::MaxSize)});
        })
        .AddTo(UntilDestroyed);
}

void LevelCreationWindow::CreateLevel() const {
    const std::shared_ptr<const StageItem> stage = _model->ActiveStage.Value();
    // The level needs a world from the start, and takes the first one of the active stage.
    if (!stage || stage->Worlds.empty()) throw std::runtime_error("there is no world for a new level");
    LevelMeta level(Guid::New().ToText(), _model->Size.Value(), stage->Worlds.front());
    // A new level isn't offered to be saved as a copy: `LevelSaveModel` allows that only if
    // `IsNew` is false.
    level.IsNew = true;
    // Has to come before `Create`, which passes the level on. The argument is null while no
    // catalog is active.
    level.Validate(_model->ActiveCatalog.Value().get());
    _model->Create.Execute(level);
}

void LevelCreationWindow::Close() const { _model->UiState.Set(CatalogEditorModel::StateEnum::Catalog); }

void LevelCreationWindow::ProcessSystemInput(SystemInputEnum command) {
    if (IsBack(command)) return Close();
    HandleFocusInput(command);
}

}  // namespace Quarro
