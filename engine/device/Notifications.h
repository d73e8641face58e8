#pragma once

#include "engine/base/DateTime.h"
#include "engine/flow/Task.h"

#include <string>

namespace Engine {

// Messages that the system shows the player at a given time, whether or not the game is running.
class Notifications {
public:
    virtual ~Notifications() = default;

    // Whether this device can show messages. If not, the game shouldn't ask players to allow them.
    virtual bool AreSupported() const = 0;
    // Must finish before messages are scheduled or cancelled. Returns false if the system won't show any.
    virtual Task<bool> Init() = 0;
    // Shows a message at `date`, in local time. Returns an id for `Cancel`.
    virtual std::string Schedule(const std::string& title, const std::string& text, DateTime date) = 0;
    virtual void Cancel(const std::string& id) = 0;
    // Cancels all messages, and removes those already in the notification tray.
    virtual void CancelAll() = 0;
    // Forgets messages whose date has passed.
    virtual void CancelOutdated() = 0;
};

}  // namespace Engine
