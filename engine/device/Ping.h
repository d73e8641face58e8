#pragma once

#include "engine/flow/Task.h"

#include <string>

namespace Engine {

// Checks whether another machine can be reached.
class Ping {
public:
    virtual ~Ping() = default;
    // Returns true once the machine has answered, false if it can't be reached. The task may never finish, so
    // set a time limit.
    virtual Task<bool> CanReach(std::string address) = 0;
};

// Opens a TCP connection and closes it again. Unlike an ICMP ping, this needs no special permissions, and it
// works on networks that block pings.
class ConnectionPing : public Ping {
public:
    // The port to connect to. The default is that of secure web servers.
    explicit ConnectionPing(int port = 443) : _port(port) {}
    // `address` is an IPv4 address, such as "127.0.0.1".
    Task<bool> CanReach(std::string address) override;

private:
    int _port;
};

}  // namespace Engine
