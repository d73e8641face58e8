#pragma once

#include "engine/flow/Disposables.h"
#include "engine/flow/Property.h"
#include "engine/flow/Task.h"
#include "game/Namespaces.h"

namespace Quarro {

class InputModel;
class UIManagerModel;

// Brings the controls on the screen into a level: those that the player steers with, if any.
class ControlsUiLoader {
public:
    void Construct(UIManagerModel& uiManager, InputModel& input);
    void Initialize();

    // Also when they could not be made: the level is played without them then.
    const Property<bool>& IsLoaded() const { return _isLoaded; }

private:
    Task<> Load();

    UIManagerModel* _uiManager = nullptr;
    InputModel* _input = nullptr;
    Property<bool> _isLoaded;
    Disposables _disposables;
};

}  // namespace Quarro
