/*
 * Describes how a dialog and its letters are read from their asset, and gives a text key to
 * letters that come without one.
 */
#include "game/story/messenger/MessengerDialogItem.h"

#include "engine/data/AssetType.h"
#include "game/story/LineKey.h"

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

void MessengerDialogItem::AfterRead(const Json& json) {
    for (std::size_t i = 0; i < Messages.size(); ++i) {
        // Only a missing key is filled in. A key that is present but empty stays empty, so a
        // letter with just a picture gets no text. Positions count from 0, so the third letter
        // passes 2.
        if (!json.At("Messages").AsList()[i].Find("TranslationKey"))
            Messages[i].TranslationKey = LineKey("messenger", Id, i);
    }
}

}  // namespace Quarro
