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
    // None at the first start of all.
    virtual const std::optional<Version>& PreviousVersion() const = 0;
    virtual const std::optional<Version>& CurrentVersion() const = 0;
    virtual bool IsUpgraded() const = 0;

    // Whether saved data still lack a step that brings them to the form of version `edge`: it lies between
    // the two versions, or an earlier run was killed before the step was done, or the step failed.
    virtual bool Lacks(const std::string& step, const Version& edge) const = 0;
    // What the step has set reaches the disk before it counts as done.
    virtual void SetDone(const std::string& step, const Version& edge) = 0;
};

// Settled while the game starts.
using AppVersionPromise = Promise<Held<IAppVersion>>;

}  // namespace VersionControl
