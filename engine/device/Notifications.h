#pragma once

#include "engine/base/DateTime.h"
#include "engine/flow/Task.h"

#include <string>

namespace Engine {

// Messages that the system shows the player at their time, whether or not the game runs then.
class Notifications {
public:
    virtual ~Notifications() = default;

    // Whether there can be any: nobody should be asked about what won't come.
    virtual bool AreSupported() const = 0;
    // False if there will be none. Comes before all else.
    virtual Task<bool> Init() = 0;
    // In local time. Answers the name to cancel it by.
    virtual std::string Schedule(const std::string& title, const std::string& text, DateTime date) = 0;
    virtual void Cancel(const std::string& id) = 0;
    // Also those that the player sees now.
    virtual void CancelAll() = 0;
    // Those whose time has come.
    virtual void CancelOutdated() = 0;
};

}  // namespace Engine
