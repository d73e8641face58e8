#pragma once

#include "engine/flow/Task.h"

#include <string>

namespace Engine {

// Asks another machine whether it is there.
class Ping {
public:
    virtual ~Ping() = default;
    // True once it has answered, false when there is no way to it. It may also never end, so give it a limit.
    virtual Task<bool> Ask(std::string address) = 0;
};

// Opens a connection and closes it again: that needs no rights, and gets through where others are blocked.
class ConnectionPing : public Ping {
public:
    // Of the service that is asked for; a web server by default.
    explicit ConnectionPing(int port = 443) : _port(port) {}
    // The address is four numbers: "127.0.0.1".
    Task<bool> Ask(std::string address) override;

private:
    int _port;
};

}  // namespace Engine
