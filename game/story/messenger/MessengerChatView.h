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

// Shows the letters of the messenger. Unread ones appear one after another, each after its delay. The player
// can skip the delay by tapping the chat or pressing the Ok key, and for Pelko's own letters also with the
// button that sends them. All of this runs in real time, as the game is paused.
class MessengerChatView : public ComponentOf<MessengerChatView, UiElement> {
public:
    static void Describe(Description<MessengerChatView>& fields);

    // Called once, by its window.
    void Configure(IMessenger& messenger, IAudio& audio);
    void ProcessInput(SystemInputEnum command);

    void OnEnabled() override;
    void OnDisabled() override;

private:
    using MessagePointer = IMessenger::MessagePointer;
    using Label = Corvane::SDK::Localization::FontLocalization;
    // `Empty`: there are no unread letters. `Queued`: the next letter is waiting for its delay to pass.
    // `Message`: that letter appears now.
    enum class QueueTypeEnum { Empty = 0, Queued = 1, Message = 2 };

    void SetupChannel(const ChannelData& channel);
    void EnqueueMessage(const MessagePointer& message);
    void ClearMessages();
    Task<> ProcessQueueRoutine();
    void ApplyQueueState(QueueTypeEnum type, const MessagePointer& message);
    // Scrolls until `element` is in view.
    void ScrollTo(SceneObject& element);
    void AddMessageView(const MessagePointer& message);
    void UpdateOkButton(OkButtonEnum state, const std::string& label);
    // Hides the key hint of `_okButton`, so that the chat doesn't open with an outdated one.
    void HideKeyHint();
    void AnimateWriting(bool isWriting);
    // Ignores the Ok key for a moment. Called when the chat opens and when its last letter appears: a press
    // right then was meant for Pelko, or for the letter before.
    void IgnoreOkKeyBriefly();
    // Does what the button below the letters currently says: sends Pelko's letter, or closes the chat.
    void HandleOkButton();

    Ref<Label> _channelHeader;
    Ref<CharacterPortrait> _channelIcon;
    Ref<ScrollArea> _scroll;
    // Hidden patterns that are copied for each letter. The copies are inserted before the last sibling, which
    // is `_writingAnimation`.
    Ref<MessageEntry> _leftTemplate;
    Ref<MessageEntry> _rightTemplate;
    // Covers the letters while the next one is waiting. Pressing it shows that letter at once.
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
    // The real time, in seconds, until which the Ok key is ignored.
    double _okIgnoredUntil = 0;
    OkButtonEnum _okButtonState = OkButtonEnum::Inactive;
    Task<> _queueRoutine;
    bool _isWriting = false;
    Tween _pulseTween;
    Tween _writingTween;
};

}  // namespace Quarro
