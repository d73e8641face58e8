#pragma once

#include "engine/ui/Button.h"
#include "game/story/dialogs/DialogTemplate.h"
#include "game/story/dialogs/IDialogs.h"
#include "game/ui/windows/UiCanvas.h"

namespace Quarro {

// Shows what characters say. It opens by itself, but only if it exists: scenes with dialogs must list it in
// their `PreloadWindows`. A press anywhere shows the next line.
class DialogsWindow : public ComponentOf<DialogsWindow, UiCanvas> {
public:
    static void Describe(Description<DialogsWindow>& fields);
    void Construct(IDialogs& dialogs);

    void ProcessSystemInput(SystemInputEnum command) override;

private:
    // Null while nobody speaks.
    IDialogs::MessagePointer Current() const { return _dialogs->CurrentMessage().Value(); }
    void ConfigureAndOpen(const DialogMessageData& messageData);
    void AreaPressed();
    // Does nothing if there is no question.
    void Answer(ConfirmationResult result);

    Ref<Button> _bigButton;
    // The left side can ask questions, the right one only speaks.
    Ref<DialogTemplate> _leftTemplate;
    Ref<DialogTemplate> _rightTemplate;

    IDialogs* _dialogs = nullptr;
    Command<> _clickCommand{Contract->CloseCommand.CanExecute()};
};

}  // namespace Quarro
