#pragma once

#include "engine/base/Log.h"
#include "game/Namespaces.h"

#include <fstream>
#include <string>

namespace Engine {
class Device;
}

namespace Corvane::SDK::Core {

// Copies the engine's log into "application.log" in the device's data folder, with where it happened for what
// went wrong. Begins when `Log` is first used; a run without it leaves the last run's file. One at a time
// exists.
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
    bool _gotError = false;
};

}  // namespace Corvane::SDK::Core
