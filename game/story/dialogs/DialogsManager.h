#pragma once

#include "game/story/dialogs/IDialogs.h"

namespace Quarro {

// Stands in for the one that shows dialogs: there are none yet.
class DialogsManager : public IDialogs {
public:
    Stream<DialogState> ShowDialog(DialogIdEnum) override {
        return ReadOnlyProperty<DialogState>(DialogState()).AsStream();
    }
};

}  // namespace Quarro
