#pragma once

#include "engine/animation/Tween.h"
#include "engine/flow/Task.h"
#include "engine/ui/Button.h"
#include "engine/ui/ScrollArea.h"
#include "game/input/SystemInputEnum.h"
#include "game/story/characters/CharacterPortrait.h"
#include "game/story/messenger/MessageEntry.h"
#include "game/ui/buttons/AdvancedButtonWrapper.h"

#include <deque>

namespace Quarro {

class ControlGlyphHint;
class IAudio;

// What the button below the letters does.
NAMED_ENUM(OkButtonEnum, Inactive = 0, SendMessage = 1, CloseChat = 2)

// The letters of the messenger. Unread ones come one after the other, each after its time or at a press;
// Pelko's own wait for the player to send them. All of it in real time.
class MessengerChatView : public ComponentOf<MessengerChatView, UiElement> {
public:
    static void Describe(Description<MessengerChatView>& fields);

    // By its window, once.
    void Configure(IMessenger& messenger, IAudio& audio);
    void ProcessInput(SystemInputEnum command);

    void OnEnabled() override;
    void OnDisabled() override;

private:
    using MessagePointer = IMessenger::MessagePointer;
    using Label = Corvane::SDK::Localization::FontLocalization;
    // Nothing waits; the next one waits for its time; it is being shown.
    enum class QueueTypeEnum { Empty = 0, Queued = 1, Message = 2 };

    void SetupChannel(const ChannelData& channel);
    void EnqueueMessage(const MessagePointer& message);
    void ClearMessages();
    Task<> ProcessQueueRoutine();
    void SetNext(QueueTypeEnum type, const MessagePointer& message);
    // Until it is in view.
    void ScrollTo(SceneObject& part);
    void AddMessageView(const MessagePointer& message);
    void ShowOkButton(OkButtonEnum state, const std::string& label);
    // While it is closed: the next letter would begin with the sign for closing.
    void HideSign();
    void AnimateWriting(bool isWriting);
    // For a moment: they were meant for Pelko, or for the letter before.
    void IgnorePresses();
    // What the button below does now.
    void Press();

    Ref<Label> _channelHeader;
    Ref<CharacterPortrait> _channelIcon;
    Ref<ScrollArea> _scroll;
    // Stay hidden. Letters lie before the last of their siblings, which is the writing hand.
    Ref<MessageEntry> _leftTemplate;
    Ref<MessageEntry> _rightTemplate;
    // Over the letters while one waits: a press brings it.
    Ref<Button> _clickBlockerButton;
    Ref<SceneObject> _writingAnimation;
    Ref<AdvancedButtonWrapper> _okButton;
    Ref<AdvancedButtonBase> _backButton;
    Ref<Label> _okButtonText;
    Ref<ControlGlyphHint> _okButtonHint;
    std::shared_ptr<Sprite> _okButtonSprite;
    std::shared_ptr<Sprite> _inactiveButtonSprite;
    std::shared_ptr<Sprite> _closeButtonSprite;
    std::shared_ptr<AudioClip> _leftMessageSound;
    std::shared_ptr<AudioClip> _rightMessageSound;

    IMessenger* _messenger = nullptr;
    IAudio* _audio = nullptr;
    std::vector<Ref<MessageEntry>> _messages;
    std::deque<MessagePointer> _messagesQueue;
    float _queueRoutineTimer = 0;
    // In real time.
    double _listensFrom = 0;
    OkButtonEnum _okButtonState = OkButtonEnum::Inactive;
    Task<> _queueRoutine;
    bool _isWriting = false;
    Tween _pulse;
    Tween _writing;
};

}  // namespace Quarro
