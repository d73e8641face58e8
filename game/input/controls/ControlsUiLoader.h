#pragma once

#include "engine/flow/Disposables.h"
#include "engine/flow/Property.h"
#include "engine/flow/Task.h"
#include "game/Namespaces.h"

namespace Quarro {

class InputModel;
class UIManagerModel;

// Loads the on-screen controls for a level: gestures or buttons, depending on `InputModel::ControlType`.
// Loads nothing for `Keyboard`.
class ControlsUiLoader {
public:
    void Construct(UIManagerModel& uiManager, InputModel& input);
    void Initialize();

    // Whether loading has ended. True even if it failed: the level is then played without these controls.
    const Property<bool>& IsLoaded() const { return _isLoaded; }

private:
    Task<> Load();

    UIManagerModel* _uiManager = nullptr;
    InputModel* _input = nullptr;
    Property<bool> _isLoaded;
    Disposables _disposables;
};

}  // namespace Quarro
