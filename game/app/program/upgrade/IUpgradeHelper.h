#pragma once

#include "engine/base/Version.h"
#include "engine/flow/Task.h"
#include "game/Namespaces.h"

#include <string>

namespace Quarro {

// One upgrade step: adapts data saved by versions before `EdgeVersion`, or changes a remote variable. Runs
// after an upgrade from such a version, before anyone reads the data. If it fails or the game is killed
// meanwhile, it runs again at the next start, so it mustn't change data that is already converted.
class IUpgradeHelper {
public:
    // `Highest` runs first. Steps of the same priority run in the order of their versions.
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
