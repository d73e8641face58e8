#pragma once

#include "engine/flow/Disposables.h"
#include "game/Namespaces.h"

namespace Engine {
class LocalNotifications;
class World;
}  // namespace Engine

namespace Quarro {

class DebugConsole;

// Tells scripts what the player would be sent: "notification DATE TITLE". They can change his language, "ask
// language Japanese", and do what F4 lists, "ask do NAME". App-wide.
class DeviceReport {
public:
    void Construct(World& world, const LocalNotifications& notifications, DebugConsole& console);

private:
    Disposables _disposables;
};

}  // namespace Quarro
