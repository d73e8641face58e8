#pragma once

#include "engine/base/Counted.h"
#include "engine/base/Version.h"
#include "engine/flow/Promise.h"
#include "game/Namespaces.h"

#include <optional>
#include <string>

namespace VersionControl {

// Which version of the app runs, and which one ran before on this device.
class IAppVersion : public Counted {
public:
    // The version at the previous start, which may be the current one. None at the very first start, or if
    // the record of versions is temporarily unreadable.
    virtual const std::optional<Version>& PreviousVersion() const = 0;
    // None if the device reports a version that can't be parsed.
    virtual const std::optional<Version>& CurrentVersion() const = 0;
    virtual bool IsUpgraded() const = 0;

    // Whether saved data must still be converted to the format that `formatVersion` introduced. Stays true,
    // even after a crash, until `MarkStepDone`.
    virtual bool NeedsStep(const std::string& step, const Version& formatVersion) const = 0;
    // Marks the step as done. First saves the preferences, which the step may have changed; if that fails,
    // the step stays due.
    virtual void MarkStepDone(const std::string& step, const Version& formatVersion) = 0;
};

// Set while the game starts.
using AppVersionPromise = Promise<Held<IAppVersion>>;

}  // namespace VersionControl
