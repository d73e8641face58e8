#pragma once

#include "engine/flow/Command.h"
#include "engine/flow/ObservableList.h"
#include "game/story/messenger/MessengerDialogItem.h"

namespace Quarro {

// `List` is for a choice between several who write, which there is not.
NAMED_ENUM(MessengerStateEnum, Closed = 0, List = 1, Chat = 2)

// Asks for letters to be brought.
struct MessengerDialogParameters {
    DialogIdEnum DialogId = DialogIdEnum::Undefined;
    // For those that show what whoever brings them has.
    std::shared_ptr<Sprite> ParameterSprite;
};

// One of the letters that lie there.
struct MessageData {
    struct Key {
        DialogIdEnum DialogId = DialogIdEnum::Undefined;
        int Index = 0;
        bool operator==(const Key&) const = default;
    };

    Key Id;
    std::string Text;
    // May be missing.
    std::shared_ptr<Sprite> Image;
    // Seconds before it comes.
    float Delay = 0;
    // On the right: Pelko's own.
    DisplayTypeEnum DisplayType = DisplayTypeEnum::Left;
    bool IsRead = false;
};

// With whom Pelko writes.
struct ChannelData {
    CharacterEnum ChannelId = CharacterEnum::Aldwen;
    std::string Header;
    std::shared_ptr<Sprite> Icon;
};

// What friends write to Pelko while he is under way. App-wide; the game stands still while it is open.
class IMessenger {
public:
    using MessagePointer = std::shared_ptr<const MessageData>;
    using ChannelPointer = std::shared_ptr<const ChannelData>;
    virtual ~IMessenger() = default;

    // Anybody may open and close it.
    virtual Property<MessengerStateEnum>& State() = 0;
    // Once each.
    virtual Command<MessengerDialogParameters>& AddDialog() = 0;
    // None before the first letter.
    virtual ReadOnlyProperty<ChannelPointer> Channel() const = 0;
    // In the order in which they came. Whoever else writes clears them away.
    virtual const ObservableList<MessagePointer>& MessagesLog() const = 0;
    // The player has seen it.
    virtual void MarkRead(const MessagePointer& message) = 0;
    // The others wait until somebody opens it.
    virtual bool OpensByItself(DialogIdEnum dialog) const = 0;
    virtual void Clear() = 0;
};

}  // namespace Quarro
