/*
 * Keeps the window and its chat in step with the messenger's state, and passes input on to the
 * chat while that is the current state.
 */
#include "game/story/messenger/MessengerWindow.h"

#include "engine/flow/Operators.h"
#include "engine/scene/RegisterComponent.h"

namespace Quarro {

REGISTER_COMPONENT(MessengerWindow);

void MessengerWindow::Describe(Description<MessengerWindow>& fields) {
    fields.Include<UiCanvas>().Require("ChatView", &MessengerWindow::_chatView);
}

void MessengerWindow::Construct(IMessenger& messenger) {
    _messenger = &messenger;
    // Comes before the subscription, which may activate the chat, so that the chat has its
    // messenger by then.
    _chatView->Configure(messenger, Audio());
    // The window ignores requests while it is opening or closing, so repeat them whenever its own state
    // changes.
    (CombineLatest(messenger.State(), Contract->State) | LastOfFrame())
        .Subscribe([this](MessengerStateEnum state, CanvasStage) {
            // On closing, the chat is left active, so it doesn't disappear before the window has
            // closed.
            if (state != MessengerStateEnum::Closed)
                _chatView->Object().SetActive(state == MessengerStateEnum::Chat);
            state == MessengerStateEnum::Closed ? Contract->Close() : Contract->Open();
        })
        .AddTo(UntilDestroyed);
}

void MessengerWindow::ProcessSystemInput(SystemInputEnum command) {
    if (_messenger->State().Value() == MessengerStateEnum::Chat) _chatView->ProcessInput(command);
}

}  // namespace Quarro
