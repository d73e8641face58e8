#pragma once

#include "engine/flow/Disposables.h"
#include "engine/flow/ObservableList.h"
#include "engine/flow/Property.h"
#include "game/Namespaces.h"

#include <functional>
#include <string>

namespace Engine {
class World;
}

namespace Quarro {

class UIManagerModel;

// A list of named actions for developers. F4 shows and hides the list. Scripts run an action with
// "ask do NAME". App-wide.
class DebugConsole {
public:
    struct Action {
        std::string Name;
        std::function<void()> Do;
        bool operator==(const Action& other) const { return Name == other.Name; }
    };

    void Construct(World& world);

    // Replaces any action of the same name. Dropping the returned subscription removes the action of this
    // name, even a newer one.
    Subscription Register(std::string name, std::function<void()> action);
    const ObservableList<Action>& Actions() const { return _actions; }
    // Hides the list, then runs the action. Returns false if there is no such action.
    bool Execute(std::string_view name);

    Property<bool> IsShown;

private:
    ObservableList<Action> _actions;
    Disposables _disposables;
};

// Creates a scene's `DebugConsoleWindow` when the console is first shown in that scene.
class DebugConsoleOpener {
public:
    void Construct(UIManagerModel& windows, DebugConsole* console);

private:
    Disposables _disposables;
};

}  // namespace Quarro
