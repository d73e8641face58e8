/*
 * Tests whether a machine can be reached by starting a TCP connection without blocking and polling
 * it every 0.1 seconds. `CanReach` keeps the `Connection` as a local variable, so the socket
 * closes when the coroutine ends.
 */
#include "engine/device/Ping.h"

#include "engine/flow/Clocks.h"

#include <cerrno>
#include <optional>

#include <arpa/inet.h>
#include <netinet/in.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

namespace Engine {

namespace {

class Connection {
public:
    Connection(const std::string& address, int port)
        : _socket(::socket(AF_INET, SOCK_STREAM | SOCK_NONBLOCK | SOCK_CLOEXEC, 0)) {
        sockaddr_in target{};
        target.sin_family = AF_INET;
        target.sin_port = htons(static_cast<std::uint16_t>(port));
        // A missing socket or a malformed IPv4 address leaves `_hasStarted` false, which
        // `IsReachable` reports as false at once.
        if (_socket < 0 || ::inet_pton(AF_INET, address.c_str(), &target.sin_addr) != 1) return;
        // EINPROGRESS is the usual result here: the system goes on connecting in the background.
        _hasStarted = ::connect(_socket, reinterpret_cast<sockaddr*>(&target), sizeof target) == 0 ||
                      errno == EINPROGRESS;
    }
    ~Connection() {
        if (_socket >= 0) ::close(_socket);
    }
    // A copy would close the same socket twice.
    Connection(const Connection&) = delete;
    Connection& operator=(const Connection&) = delete;

    // Returns no value until it is known whether the machine can be reached.
    std::optional<bool> IsReachable() const {
        if (!_hasStarted) return false;
        pollfd request{_socket, POLLOUT, 0};
        // The timeout of 0 makes this return immediately. The socket becomes writable once
        // connecting has succeeded or failed.
        if (::poll(&request, 1, 0) != 1) return std::nullopt;
        int error = 0;
        socklen_t size = sizeof error;
        // A machine that refuses the connection can be reached, too.
        return ::getsockopt(_socket, SOL_SOCKET, SO_ERROR, &error, &size) == 0 &&
               (error == 0 || error == ECONNREFUSED);
    }

private:
    int _socket;
    bool _hasStarted = false;
};

}  // namespace

Task<bool> ConnectionPing::CanReach(std::string address) {
    Connection connection(address, _port);
    while (true) {
        if (std::optional<bool> isReachable = connection.IsReachable()) co_return *isReachable;
        co_await Delay(0.1, TimeKind::Real);
    }
}

}  // namespace Engine
