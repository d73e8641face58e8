/*
 * Asks under which name and in which way to save a level. `OpenCommand` fills the field and sets
 * `_isAsking`, which opens the dialog; typing feeds `Label`, and the answer goes through `Close`
 * to `LevelSaveModel::Confirm`. `_hasName` follows `Label` and gates both save commands, so an
 * empty name leaves only cancelling.
 */
#include "game/editors/catalog/LevelSaveDialog.h"

#include "engine/scene/RefField.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/ui/TextField.h"
#include "game/app/UiBindings.h"
#include "game/content/records/ContentLimits.h"
#include "game/input/SystemInputEnum.h"
#include "game/ui/buttons/AdvancedButtonWrapper.h"
#include "game/ui/windows/OpenWhile.h"

namespace Quarro {

REGISTER_COMPONENT(LevelSaveDialog);

void LevelSaveDialog::Describe(Description<LevelSaveDialog>& fields) {
    fields.Include<UiCanvas>()
        .Require("SaveButton", &LevelSaveDialog::_saveButton)
        .Require("CopyButton", &LevelSaveDialog::_copyButton)
        .Require("CloseButton", &LevelSaveDialog::_closeButton)
        .Require("LabelInput", &LevelSaveDialog::_labelInput);
}

void LevelSaveDialog::Construct(LevelSaveModel& model) {
    _model = &model;
    _labelInput->MaxCharacters = ContentLimits::MaxNameLength;
    model.Label.Subscribe([this](const std::string& label) { _hasName.Set(!label.empty()); })
        .AddTo(UntilDestroyed);
    _copy.Subscribe([this] { Close(ResultEnum::SaveCopy); }).AddTo(UntilDestroyed);
    _save.Subscribe([this] { Close(ResultEnum::Save); }).AddTo(UntilDestroyed);
    _closeButton->OnClick().Subscribe([this] { Close(ResultEnum::Cancel); }).AddTo(UntilDestroyed);
    BindTo(_copy, *_copyButton).AddTo(UntilDestroyed);
    BindTo(_save, *_saveButton).AddTo(UntilDestroyed);
    model.CopyAvailable.Subscribe([this](bool isOffered) { _copyButton->Object().SetActive(isOffered); })
        .AddTo(UntilDestroyed);
    model.OpenCommand
        .Subscribe([this](const LevelMeta& level) {
            // Set before `_isAsking`, so that the dialog opens with this level's name and not the
            // last one's.
            _labelInput->SetText(level.Label);
            _isAsking.Set(true);
        })
        .AddTo(UntilDestroyed);
    Subscribe(_labelInput->Text(), model.Label).AddTo(UntilDestroyed);
    // `_isAsking` ends with the answer, but the dialog stays until `IsSaving` ends as well.
    OpenWhile(CombineLatest(_isAsking, model.IsSaving) |
                  Select([](bool isAsking, bool isSaving) { return isAsking || isSaving; }),
              *Contract)
        .AddTo(UntilDestroyed);
    // A level can't be saved without a name, so let the player type one right away.
    Contract->OnOpened
        .Subscribe([this] {
            if (!_hasName.Value()) _labelInput->BeginEditing();
        })
        .AddTo(UntilDestroyed);
}

void LevelSaveDialog::Close(ResultEnum result) {
    // While saving, the dialog is still open but already answered, so further presses are dropped.
    if (!_isAsking.Value()) return;
    // Typing has to end before `Confirm`, which reads the name from `Label`.
    _labelInput->EndEditing();
    // Comes before `_isAsking` is cleared: if saving starts at once, the dialog has a reason to
    // stay open throughout.
    _model->Confirm(result);
    _isAsking.Set(false);
}

void LevelSaveDialog::ProcessSystemInput(SystemInputEnum command) {
    if (IsBack(command)) return Close(ResultEnum::Cancel);
    HandleFocusInput(command);
}

}  // namespace Quarro
