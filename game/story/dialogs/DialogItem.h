#pragma once

#include "engine/data/Description.h"
#include "game/app/values/CharacterEnum.h"
#include "game/app/values/DialogIdEnum.h"

#include <optional>
#include <string>
#include <vector>

namespace Quarro {

// How often a dialog can be heard.
NAMED_ENUM(TriggerPolicyEnum, Unlimited = 0, OncePerInstall = 1)

// What characters say to each other, line by line.
struct DialogItem {
    struct Message {
        static void Describe(Description<Message>& fields);

        CharacterEnum Character = CharacterEnum::Pelko;
        CharacterEmotionEnum Emotion = CharacterEmotionEnum::Normal;
        // What code calls it: "MapIntro1_2" if its file says nothing else.
        std::string Id;
        // The side of who speaks, if there is none.
        std::optional<DisplayTypeEnum> DisplayType;
        // As `LineKey` makes it if its file says nothing else.
        std::string TranslationKey;
        // Seconds before the player can go on, so that no line is pressed away unseen.
        float MinDuration = 0.3f;
    };
    static void Describe(Description<DialogItem>& fields);

    DialogIdEnum Id = DialogIdEnum::Undefined;
    TriggerPolicyEnum TriggerPolicy = TriggerPolicyEnum::Unlimited;
    std::vector<Message> Messages;

    bool IsNotEmpty() const { return !Messages.empty(); }
    // Null, and a line in the log, if there is no such line.
    const Message* Get(int messageIndex) const;

    void AfterRead(const Json& json);
};

}  // namespace Quarro
