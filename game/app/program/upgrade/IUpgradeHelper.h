#pragma once

#include "engine/base/Version.h"
#include "engine/flow/Task.h"
#include "game/Namespaces.h"

#include <string>

namespace Quarro {

// Brings one piece of saved data into the form that it has since version `EdgeVersion`. Runs once, before
// anybody reads the data; but after a kill or a failure once more, so what is newer than the old form must
// stay.
class IUpgradeHelper {
public:
    // Lower runs first, and within one priority the lower version.
    enum class PriorityEnum { Highest, High, Medium, Low, Lowest };

    virtual ~IUpgradeHelper() = default;
    // False if it failed.
    virtual Task<bool> ExecuteAsync() = 0;

    // By it the device remembers that the step is done.
    const std::string Name;
    const Version EdgeVersion;
    const PriorityEnum Priority;

protected:
    IUpgradeHelper(std::string name, Version edgeVersion, PriorityEnum priority = PriorityEnum::Medium)
        : Name(std::move(name)), EdgeVersion(edgeVersion), Priority(priority) {}
};

}  // namespace Quarro
