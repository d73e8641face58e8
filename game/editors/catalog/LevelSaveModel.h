#pragma once

#include "engine/flow/Command.h"
#include "game/content/records/LevelMeta.h"

#include <string>

namespace Quarro {

// The question of what name to save a level under, and whether to replace the old one. One per scene.
class LevelSaveModel {
public:
    enum class ResultEnum { Cancel = 0, Save = 1, SaveCopy = 2 };
    struct SaveResult {
        ResultEnum Result = ResultEnum::Cancel;
        std::string Label;
    };

    LevelSaveModel() {
        _opening = OpenCommand.Subscribe([this](const LevelMeta& meta) {
            CopyAvailable.Set(!meta.IsNew);
            Label.Set(meta.Label);
        });
    }

    Command<LevelMeta> OpenCommand;
    // Executed exactly once for each question.
    Command<SaveResult> ConfirmCommand;
    Property<bool> CopyAvailable;
    // The level is being saved. The dialog covers the editor until then: changes made now would be lost.
    Property<bool> IsSaving;
    // The name as it is being typed.
    Property<std::string> Label;

    void Confirm(ResultEnum result) { ConfirmCommand.Execute({result, Label.Value()}); }

private:
    Subscription _opening;
};

}  // namespace Quarro
