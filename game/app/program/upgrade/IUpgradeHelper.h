#pragma once

#include "engine/base/Version.h"
#include "engine/flow/Task.h"
#include "game/Namespaces.h"

#include <string>

namespace Quarro {

// Converts one piece of saved data to the format that it has had since version `EdgeVersion`. Runs once,
// before anyone reads the data. But it runs again if it fails or the game is killed meanwhile, so it mustn't
// change data that is already converted.
class IUpgradeHelper {
public:
    // `Highest` runs first. Among steps of the same priority, the one with the lowest version does.
    enum class PriorityEnum { Highest, High, Medium, Low, Lowest };

    virtual ~IUpgradeHelper() = default;
    // False if it failed.
    virtual Task<bool> ExecuteAsync() = 0;

    // Finished steps are recorded under this name.
    const std::string Name;
    const Version EdgeVersion;
    const PriorityEnum Priority;

protected:
    IUpgradeHelper(std::string name, Version edgeVersion, PriorityEnum priority = PriorityEnum::Medium)
        : Name(std::move(name)), EdgeVersion(edgeVersion), Priority(priority) {}
};

}  // namespace Quarro
