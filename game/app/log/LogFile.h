#pragma once

#include "engine/base/Log.h"
#include "game/Namespaces.h"

#include <fstream>
#include <string>

namespace Engine {
class Device;
}

namespace Corvane::SDK::Core {

// Copies the engine's log to "application.log" in the device's data folder, with a stack trace for each
// error. Copying starts when a logger in `game/app/log/Log.h` is first used, and stops if a write fails. A
// run that uses no logger leaves the previous run's file alone. Only one `LogFile` can exist at a time.
class LogFile {
public:
    ~LogFile();
    void Construct(Device& device);

    static void Begin();

private:
    void HandleLog(const LogLine& line);

    std::string _path;
    std::ofstream _writer;
    int _listener = 0;
    bool _hasFailed = false;
};

}  // namespace Corvane::SDK::Core
