#pragma once

#include "engine/flow/Command.h"
#include "game/content/records/LevelMeta.h"

#include <string>

namespace Quarro {

// Opens the `LevelSaveDialog` and carries its answer: how to save a level. One per scene.
class LevelSaveModel {
public:
    enum class ResultEnum { Cancel = 0, Save = 1, SaveCopy = 2 };
    struct SaveResult {
        ResultEnum Result = ResultEnum::Cancel;
        std::string Label;
    };

    LevelSaveModel() {
        _openSubscription = OpenCommand.Subscribe([this](const LevelMeta& meta) {
            CopyAvailable.Set(!meta.IsNew);
            Label.Set(meta.Label);
        });
    }

    Command<LevelMeta> OpenCommand;
    // Carries the player's answer. Executed exactly once for each `OpenCommand`.
    Command<SaveResult> ConfirmCommand;
    Property<bool> CopyAvailable;
    // Whether the level is being saved. Meanwhile, the dialog stays open, so that the player can't change the
    // level: his changes would be lost when the editor opens the saved version.
    Property<bool> IsSaving;
    // The name as typed so far.
    Property<std::string> Label;

    void Confirm(ResultEnum result) { ConfirmCommand.Execute({result, Label.Value()}); }

private:
    Subscription _openSubscription;
};

}  // namespace Quarro
