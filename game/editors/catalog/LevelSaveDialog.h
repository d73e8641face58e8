#pragma once

#include "game/editors/catalog/LevelSaveModel.h"
#include "game/ui/windows/UiCanvas.h"

namespace Engine {
class TextField;
}

namespace Quarro {

class AdvancedButtonWrapper;

// Asks for the level's name, and whether to save it as a copy. Answers exactly once each time it is opened,
// however it is closed.
class LevelSaveDialog : public ComponentOf<LevelSaveDialog, UiCanvas> {
public:
    static void Describe(Description<LevelSaveDialog>& fields);
    void Construct(LevelSaveModel& model);

    void ProcessSystemInput(SystemInputEnum command) override;

private:
    using ResultEnum = LevelSaveModel::ResultEnum;
    void Close(ResultEnum result);

    Ref<AdvancedButtonWrapper> _saveButton;
    Ref<AdvancedButtonWrapper> _copyButton;
    Ref<AdvancedButtonWrapper> _closeButton;
    Ref<TextField> _labelInput;

    LevelSaveModel* _model = nullptr;
    Property<bool> _isAsking;
    Property<bool> _hasName;
    Command<> _save{_hasName.AsReadOnly()};
    Command<> _copy{_hasName.AsReadOnly()};
};

}  // namespace Quarro
