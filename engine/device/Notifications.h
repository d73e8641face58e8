#pragma once

#include "engine/base/DateTime.h"
#include "engine/flow/Task.h"

#include <string>

namespace Engine {

// Messages that the system shows the player at a given time, whether or not the game is running.
class Notifications {
public:
    virtual ~Notifications() = default;

    // Whether this device can show any: players shouldn't be asked about messages that will never come.
    virtual bool AreSupported() const = 0;
    // Call this before anything else. Returns false if no messages will be shown.
    virtual Task<bool> Init() = 0;
    // Takes local time. Returns an id for `Cancel`.
    virtual std::string Schedule(const std::string& title, const std::string& text, DateTime date) = 0;
    virtual void Cancel(const std::string& id) = 0;
    // Also removes messages that the player sees now.
    virtual void CancelAll() = 0;
    // Cancels messages whose time has passed.
    virtual void CancelOutdated() = 0;
};

}  // namespace Engine
