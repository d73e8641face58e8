#pragma once

#include "engine/flow/Disposables.h"
#include "game/Namespaces.h"

namespace Engine {
class StandInNotifications;
class World;
}  // namespace Engine

namespace Quarro {

class DebugConsole;

// Reports scheduled notifications to scripts: "notification DATE TITLE". Scripts can also change the player's
// language, "ask language Japanese", and run an action of `DebugConsole`, "ask do NAME". App-wide.
class DeviceReport {
public:
    void Construct(World& world, const StandInNotifications& notifications, DebugConsole& console);

private:
    Disposables _disposables;
};

}  // namespace Quarro
