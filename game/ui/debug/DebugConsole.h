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

// What those who build the game can do in it beside playing: named actions, which F4 lists. App-wide; scripts
// say "ask do NAME".
class DebugConsole {
public:
    struct Action {
        std::string Name;
        std::function<void()> Do;
        bool operator==(const Action& other) const { return Name == other.Name; }
    };

    void Construct(World& world);

    // In place of one of the same name. It is there until the token ends.
    Subscription Register(std::string name, std::function<void()> action);
    const ObservableList<Action>& Actions() const { return _actions; }
    // Puts the list away first.
    bool Execute(std::string_view name);

    Property<bool> IsShown;

private:
    ObservableList<Action> _actions;
    Disposables _disposables;
};

// Shows the list in the scene that it belongs to.
class DebugConsoleOpener {
public:
    void Construct(UIManagerModel& windows, DebugConsole* console);

private:
    Disposables _disposables;
};

}  // namespace Quarro
