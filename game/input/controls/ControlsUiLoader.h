#pragma once

#include "engine/flow/Disposables.h"
#include "engine/flow/Property.h"
#include "engine/flow/Task.h"
#include "game/Namespaces.h"

namespace Quarro {

class InputModel;
class UIManagerModel;

// Loads the on-screen controls for a level: the kind that the player steers with, if any.
class ControlsUiLoader {
public:
    void Construct(UIManagerModel& uiManager, InputModel& input);
    void Initialize();

    // True even if they couldn't be loaded: the level is then played without them.
    const Property<bool>& IsLoaded() const { return _isLoaded; }

private:
    Task<> Load();

    UIManagerModel* _uiManager = nullptr;
    InputModel* _input = nullptr;
    Property<bool> _isLoaded;
    Disposables _disposables;
};

}  // namespace Quarro
