#pragma once

#include "game/story/messenger/MessengerChatView.h"
#include "game/ui/windows/UiCanvas.h"

namespace Quarro {

// The messenger's window, which opens and closes with `IMessenger::State`. Scenes where letters arrive must
// list it in their `PreloadWindows`.
class MessengerWindow : public ComponentOf<MessengerWindow, UiCanvas> {
public:
    static void Describe(Description<MessengerWindow>& fields);
    void Construct(IMessenger& messenger);

    void ProcessSystemInput(SystemInputEnum command) override;
    void Close() { _messenger->State().Set(MessengerStateEnum::Closed); }

private:
    Ref<MessengerChatView> _chatView;
    IMessenger* _messenger = nullptr;
};

}  // namespace Quarro
