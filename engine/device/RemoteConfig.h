#pragma once

#include "engine/base/EnumNames.h"
#include "engine/flow/Subject.h"

#include <string>

namespace Engine {

// Where a configuration comes from: nowhere yet, this device's copy of an earlier run, or the server.
NAMED_ENUM(RemoteConfigOrigin, Default, Cached, Remote)
NAMED_ENUM(RemoteConfigStatus, None, Failed, Success, Pending)

// Texts by name that the makers of the game change from afar, without a new version. They come when the
// network brings them, if it does. A port brings the service of its platform.
class RemoteConfig {
public:
    struct Response {
        RemoteConfigOrigin Origin = RemoteConfigOrigin::Default;
        RemoteConfigStatus Status = RemoteConfigStatus::None;
    };

    virtual ~RemoteConfig() = default;

    // Asks for them once more; `Fetched` tells what comes of it.
    virtual void Fetch() = 0;
    Subject<Response> Fetched;

    // What is here now.
    virtual bool HasKey(const std::string& key) const = 0;
    virtual std::string GetText(const std::string& key, const std::string& otherwise = {}) const = 0;
};

}  // namespace Engine
