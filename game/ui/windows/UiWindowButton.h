#pragma once

#include "engine/flow/Task.h"
#include "engine/ui/Button.h"
#include "game/Namespaces.h"

namespace Quarro {

class UIManagerModel;

// Opens a window when a button is pressed.
class UiWindowButton : public ComponentOf<UiWindowButton> {
public:
    static void Describe(Description<UiWindowButton>& fields);
    void Construct(UIManagerModel& manager) { _manager = &manager; }

    void OnCreated() override;

private:
    Task<> OpenWindow();

    // The window's class name, without its namespace.
    std::string _windowType;
    // Defaults to the button on this object.
    Ref<Button> _buttonComponent;
    UIManagerModel* _manager = nullptr;
};

}  // namespace Quarro
