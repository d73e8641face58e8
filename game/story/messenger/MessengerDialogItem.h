#pragma once

#include "game/app/values/DialogIdEnum.h"
#include "game/story/characters/CharacterItem.h"

namespace Quarro {

NAMED_ENUM(MessengerDialogBehaviourEnum,
           // The dialog opens the messenger.
           Forced = 0,
           // An unread dialog is removed when the scene changes. It can then be delivered again.
           RemoveUnreadOnSceneChange = 1,
           // An unread dialog counts as read once the scene changes.
           MarkReadOnSceneChange = 2)

// The picture of a letter: none, the one in the letter's `Image`, or one that comes with the request to
// deliver the dialog.
NAMED_ENUM(PhraseTypeEnum, PlainText = 0, SpriteThroughAddressable = 1, SpriteThroughParameter = 2)

// A dialog in the messenger: what a friend writes to Pelko, with Pelko's answers.
struct MessengerDialogItem {
    struct DialogItemMessage {
        static void Describe(Description<DialogItemMessage>& fields);

        PhraseTypeEnum Type = PhraseTypeEnum::PlainText;
        // Not used: letters show no faces.
        CharacterEmotionEnum Emotion = CharacterEmotionEnum::Normal;
        std::shared_ptr<const CharacterItem> Sender;
        // Seconds after the previous letter.
        float Delay = 0;
        // The key of the letter's text, by default the result of `LineKey`. Empty if the letter is only a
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
