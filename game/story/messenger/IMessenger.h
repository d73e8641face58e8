#pragma once

#include "engine/flow/Command.h"
#include "engine/flow/ObservableList.h"
#include "game/story/messenger/MessengerDialogItem.h"

namespace Quarro {

// `List` would offer a choice between several senders. It isn't used.
NAMED_ENUM(MessengerStateEnum, Closed = 0, List = 1, Chat = 2)

// A request to deliver the letters of a dialog.
struct MessengerDialogParameters {
    DialogIdEnum DialogId = DialogIdEnum::Undefined;
    // The picture for letters of type `SpriteThroughParameter`.
    std::shared_ptr<Sprite> ParameterSprite;
};

// One of the letters in the messenger.
struct MessageData {
    struct Key {
        DialogIdEnum DialogId = DialogIdEnum::Undefined;
        int Index = 0;
        bool operator==(const Key&) const = default;
    };

    Key Id;
    std::string Text;
    // May be null.
    std::shared_ptr<Sprite> Image;
    // Seconds to wait before the letter appears.
    float Delay = 0;
    // The side of the chat: `Right` for Pelko's own letters.
    DisplayTypeEnum DisplayType = DisplayTypeEnum::Left;
    bool IsRead = false;
};

// The friend whose letters the messenger shows.
struct ChannelData {
    CharacterEnum ChannelId = CharacterEnum::Aldwen;
    std::string Header;
    std::shared_ptr<Sprite> Icon;
};

// Holds the letters between Pelko and his friends. App-wide; the game is paused while the messenger is open.
class IMessenger {
public:
    using MessagePointer = std::shared_ptr<const MessageData>;
    using ChannelPointer = std::shared_ptr<const ChannelData>;
    virtual ~IMessenger() = default;

    // Whether the messenger is open. Set this to open or close it.
    virtual Property<MessengerStateEnum>& State() = 0;
    // Adds the letters of a dialog. Does nothing if the player has read them before, or if they were already
    // added since the game started. Letters that a scene change or `Clear` removed unread can be added again.
    virtual Command<MessengerDialogParameters>& AddDialog() = 0;
    // Null before the first letter.
    virtual ReadOnlyProperty<ChannelPointer> Channel() const = 0;
    // The letters to and from the current friend, in order of arrival. The list is cleared when a different
    // friend writes.
    virtual const ObservableList<MessagePointer>& MessagesLog() const = 0;
    // Call this when the player has seen the letter. Once he has seen the last one in `MessagesLog`, all
    // dialogs are saved as read, even those whose letters were cleared when a different friend wrote.
    virtual void MarkRead(const MessagePointer& message) = 0;
    // Whether the dialog's letters open the messenger. If not, they wait until the player opens it.
    virtual bool OpensMessenger(DialogIdEnum dialog) const = 0;
    virtual void Clear() = 0;
};

}  // namespace Quarro
