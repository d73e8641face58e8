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

// Named actions for developers, listed by F4. App-wide; scripts call them with "ask do NAME".
class DebugConsole {
public:
    struct Action {
        std::string Name;
        std::function<void()> Do;
        bool operator==(const Action& other) const { return Name == other.Name; }
    };

    void Construct(World& world);

    // Replaces any action of the same name. The action is removed when the token is dropped.
    Subscription Register(std::string name, std::function<void()> action);
    const ObservableList<Action>& Actions() const { return _actions; }
    // Hides the list, then runs the action. Returns false if there is no such action.
    bool Execute(std::string_view name);

    Property<bool> IsShown;

private:
    ObservableList<Action> _actions;
    Disposables _disposables;
};

// Creates the list's window in the current scene when it is first needed.
class DebugConsoleOpener {
public:
    void Construct(UIManagerModel& windows, DebugConsole* console);

private:
    Disposables _disposables;
};

}  // namespace Quarro
