#pragma once

#include "engine/flow/Command.h"
#include "game/content/records/LevelMeta.h"

#include <string>

namespace Quarro {

// The question under which name to save a level, and whether in place of the old one. One for each scene.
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
    // The answer; each question gets one.
    Command<SaveResult> ConfirmCommand;
    Property<bool> CopyAvailable;
    // The answer is being carried out. The question covers the editor until then: what changed now would be
    // lost.
    Property<bool> IsSaving;
    // As it is being typed.
    Property<std::string> Label;

    void Confirm(ResultEnum result) { ConfirmCommand.Execute({result, Label.Value()}); }

private:
    Subscription _opening;
};

}  // namespace Quarro
