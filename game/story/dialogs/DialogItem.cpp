/*
 * Reads a dialog from its asset and fills in the line ids and translation keys that the asset
 * leaves out. `AfterRead` builds both from the dialog's own `Id`, so it must run after the fields
 * have been read.
 */
#include "game/story/dialogs/DialogItem.h"

#include "engine/base/Log.h"
#include "engine/data/AssetType.h"
#include "game/story/LineKey.h"

namespace Quarro {

REGISTER_ASSET(DialogItem, "story/dialogs");

void DialogItem::Message::Describe(Description<Message>& fields) {
    fields.Add("Character", &Message::Character)
        .Add("Emotion", &Message::Emotion)
        .Add("Id", &Message::Id)
        .Add("DisplayType", &Message::DisplayType)
        .Add("TranslationKey", &Message::TranslationKey)
        .Add("MinDuration", &Message::MinDuration);
}

void DialogItem::Describe(Description<DialogItem>& fields) {
    fields.Add("Id", &DialogItem::Id)
        .Add("TriggerPolicy", &DialogItem::TriggerPolicy)
        .Add("Messages", &DialogItem::Messages);
}

void DialogItem::AfterRead(const Json&) {
    for (std::size_t i = 0; i < Messages.size(); ++i) {
        Message& line = Messages[i];
        if (line.Id.empty()) line.Id = EnumText(Id) + "_" + std::to_string(i + 1);
        // The key gets the index counted from 0, while the id above counts from 1: the second line
        // passes 1 here but ends in "_2" there.
        if (line.TranslationKey.empty()) line.TranslationKey = LineKey("dialog", Id, i);
    }
}

const DialogItem::Message* DialogItem::Get(int messageIndex) const {
    if (messageIndex >= 0 && messageIndex < static_cast<int>(Messages.size()))
        return &Messages[static_cast<std::size_t>(messageIndex)];
    Log::Error("Dialog " + EnumText(Id) + ": message index " + std::to_string(messageIndex) +
               " out of bounds");
    return nullptr;
}

}  // namespace Quarro
