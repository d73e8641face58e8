#pragma once

#include "game/app/values/DialogIdEnum.h"
#include "game/story/characters/CharacterItem.h"

namespace Quarro {

// `Forced` dialogs open the messenger. Others that are still unread when the scene changes are either
// removed, and may come again, or marked as read.
NAMED_ENUM(MessengerDialogBehaviourEnum, Forced = 0, RemoveUnreadOnSceneChange = 1, MarkReadOnSceneChange = 2)

// The picture of a message: none, the one in the message's `Image`, or one that comes with the request to
// deliver the dialog.
NAMED_ENUM(PhraseTypeEnum, PlainText = 0, SpriteThroughAddressable = 1, SpriteThroughParameter = 2)

// A dialog in the messenger: what a friend writes to Pelko, with Pelko's answers.
struct MessengerDialogItem {
    struct DialogItemMessage {
        static void Describe(Description<DialogItemMessage>& fields);

        PhraseTypeEnum Type = PhraseTypeEnum::PlainText;
        CharacterEmotionEnum Emotion = CharacterEmotionEnum::Normal;
        std::shared_ptr<const CharacterItem> Sender;
        // Seconds after the previous message.
        float Delay = 0;
        // The key of the message's text, by default the result of `LineKey`. Empty if the message is only a
        // picture.
        std::string TranslationKey;
        AssetRef<Sprite> Image;
    };
    static void Describe(Description<MessengerDialogItem>& fields);

    DialogIdEnum Id = DialogIdEnum::Undefined;
    MessengerDialogBehaviourEnum Behaviour = MessengerDialogBehaviourEnum::Forced;
    // The friend who writes to Pelko.
    std::shared_ptr<const CharacterItem> Channel;
    std::vector<DialogItemMessage> Messages;

    bool IsNotEmpty() const { return !Messages.empty(); }

    void AfterRead(const Json& json);
};

}  // namespace Quarro
