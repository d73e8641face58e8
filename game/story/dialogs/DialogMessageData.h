#pragma once

#include "game/app/values/CharacterEnum.h"
#include "game/app/values/DialogIdEnum.h"
#include "game/ui/confirmation/ConfirmationDialogModel.h"

#include <functional>
#include <memory>
#include <optional>
#include <string>

namespace Engine {
class AudioClip;
class Sprite;
}  // namespace Engine

namespace Quarro {

// A line, or a question, as the player sees it: in his language, with the speaker's face.
struct DialogMessageData {
    std::string Id;
    // `Undefined` if the line belongs to no dialog.
    DialogIdEnum DialogId = DialogIdEnum::Undefined;
    std::string Text;
    float MinDuration = 0;
    // Counted from 1.
    int MessageNumber = 1;
    int TotalMessagesCount = 1;
    // The speaker's face and voice. Either may be null.
    std::shared_ptr<Sprite> CharacterAvatar;
    std::shared_ptr<AudioClip> Voice;
    DisplayTypeEnum DisplayType = DisplayTypeEnum::Left;

    // Only for questions: the possible answers, and the callback that gets the result.
    std::optional<Quarro::ConfirmationSettings> ConfirmationSettings;
    std::function<void(ConfirmationResult)> Confirm;
};

}  // namespace Quarro
