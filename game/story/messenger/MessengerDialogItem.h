#pragma once

#include "game/app/values/DialogIdEnum.h"
#include "game/story/characters/CharacterItem.h"

namespace Quarro {

// What becomes of letters. `Forced` ones open the messenger; the others, if they are not read when the scene
// changes, come again later, or never.
NAMED_ENUM(MessengerDialogBehaviourEnum, Forced = 0, RemoveUnreadOnSceneChange = 1, MarkReadOnSceneChange = 2)

// Where a letter's picture is from: from the letter itself, or from whoever sends it.
NAMED_ENUM(PhraseTypeEnum, PlainText = 0, SpriteThroughAddressable = 1, SpriteThroughParameter = 2)

// What somebody writes to Pelko, with his answers.
struct MessengerDialogItem {
    struct DialogItemMessage {
        static void Describe(Description<DialogItemMessage>& fields);

        PhraseTypeEnum Type = PhraseTypeEnum::PlainText;
        CharacterEmotionEnum Emotion = CharacterEmotionEnum::Normal;
        std::shared_ptr<const CharacterItem> Sender;
        // Seconds before it comes, after the one before it.
        float Delay = 0;
        // As `LineKey` makes it if its file says nothing else. Empty for a picture alone.
        std::string TranslationKey;
        AssetRef<Sprite> Image;
    };
    static void Describe(Description<MessengerDialogItem>& fields);

    DialogIdEnum Id = DialogIdEnum::Undefined;
    MessengerDialogBehaviourEnum Behaviour = MessengerDialogBehaviourEnum::Forced;
    // With whom Pelko writes.
    std::shared_ptr<const CharacterItem> Channel;
    std::vector<DialogItemMessage> Messages;

    bool IsNotEmpty() const { return !Messages.empty(); }

    void AfterRead(const Json& json);
};

}  // namespace Quarro
