#pragma once

#include "engine/flow/Operators.h"
#include "game/Namespaces.h"
#include "game/story/dialogs/DialogIdEnum.h"

#include <string>

namespace Quarro {

NAMED_ENUM(DialogStateEnum, Loading = 0, MessageShown = 1, MessageCompleted = 2, DialogCompleted = 3)

struct DialogState {
    DialogIdEnum Id = DialogIdEnum::Undefined;
    DialogStateEnum State = DialogStateEnum::DialogCompleted;
    // Of the line that came or went.
    std::string MessageId;

    bool operator==(const DialogState&) const = default;
};

// Lets characters speak, one dialog at a time. App-wide.
class IDialogs {
public:
    virtual ~IDialogs() = default;

    // Breaks off the one that runs. Tells how far the new one is; one that can't be shown is completed at
    // once.
    virtual Stream<DialogState> ShowDialog(DialogIdEnum id) = 0;
};

// Goes on when the dialog is over.
inline Task<> WaitForCompletion(Stream<DialogState> dialog) {
    auto isOver =
        Where([](const DialogState& state) { return state.State == DialogStateEnum::DialogCompleted; });
    co_await First(dialog | isOver);
}

}  // namespace Quarro
