#pragma once

#include "engine/data/Description.h"
#include "game/app/values/CharacterEnum.h"
#include "game/app/values/DialogIdEnum.h"

#include <optional>
#include <string>
#include <vector>

namespace Quarro {

// How often a dialog can be shown.
NAMED_ENUM(TriggerPolicyEnum, Unlimited = 0, OncePerInstall = 1)

// A dialog: what characters say to each other, line by line.
struct DialogItem {
    struct Message {
        static void Describe(Description<Message>& fields);

        CharacterEnum Character = CharacterEnum::Pelko;
        CharacterEmotionEnum Emotion = CharacterEmotionEnum::Normal;
        // Identifies the line in `DialogState`. Defaults to the dialog's id and the line's number, as in
        // "MapIntro1_2".
        std::string Id;
        // The side of the screen to speak from. Defaults to the speaker's own.
        std::optional<DisplayTypeEnum> DisplayType;
        // Defaults to the result of `LineKey`.
        std::string TranslationKey;
        // Seconds before the player can go on, so that no line is skipped unseen.
        float MinDuration = 0.3f;
    };
    static void Describe(Description<DialogItem>& fields);

    DialogIdEnum Id = DialogIdEnum::Undefined;
    TriggerPolicyEnum TriggerPolicy = TriggerPolicyEnum::Unlimited;
    std::vector<Message> Messages;

    bool IsNotEmpty() const { return !Messages.empty(); }
    // Logs an error and returns null if there is no such line.
    const Message* Get(int messageIndex) const;

    void AfterRead(const Json& json);
};

}  // namespace Quarro
