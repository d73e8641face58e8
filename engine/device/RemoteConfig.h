#pragma once

#include "engine/base/EnumNames.h"
#include "engine/flow/Subject.h"

#include <string>

namespace Engine {

// Where a configuration comes from: nowhere yet, this device's copy from an earlier run, or the server.
NAMED_ENUM(RemoteConfigOrigin, Default, Cached, Remote)
NAMED_ENUM(RemoteConfigStatus, None, Failed, Success, Pending)

// Named texts that we can change on a server, without releasing a new version of the game. Each platform has
// its own service for this.
class RemoteConfig {
public:
    struct Response {
        RemoteConfigOrigin Origin = RemoteConfigOrigin::Default;
        RemoteConfigStatus Status = RemoteConfigStatus::None;
    };

    virtual ~RemoteConfig() = default;

    // Requests the texts. `Fetched` is sent when the server answers, which may never happen. It is also sent
    // when a copy from an earlier run has been loaded.
    virtual void Fetch() = 0;
    Subject<Response> Fetched;

    // `HasKey` and `GetText` only know the texts that have already arrived.
    virtual bool HasKey(const std::string& key) const = 0;
    virtual std::string GetText(const std::string& key, const std::string& defaultValue = {}) const = 0;
};

}  // namespace Engine
