#include "game/story/messenger/MessengerDialogItem.h"

#include "engine/data/AssetType.h"

namespace Quarro {

REGISTER_ASSET(MessengerDialogItem, "story/letters");

void MessengerDialogItem::DialogItemMessage::Describe(Description<DialogItemMessage>& fields) {
    fields.Add("Type", &DialogItemMessage::Type)
        .Add("Emotion", &DialogItemMessage::Emotion)
        .Require("Sender", &DialogItemMessage::Sender)
        .Add("Delay", &DialogItemMessage::Delay)
        .Add("TranslationKey", &DialogItemMessage::TranslationKey)
        .Add("Image", &DialogItemMessage::Image);
}

void MessengerDialogItem::Describe(Description<MessengerDialogItem>& fields) {
    fields.Add("Id", &MessengerDialogItem::Id)
        .Add("Behaviour", &MessengerDialogItem::Behaviour)
        .Require("Channel", &MessengerDialogItem::Channel)
        .Add("Messages", &MessengerDialogItem::Messages);
}

}  // namespace Quarro
