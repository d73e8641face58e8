#pragma once

#include "engine/base/Version.h"
#include "engine/flow/Task.h"
#include "game/Namespaces.h"

#include <string>

namespace Quarro {

// An upgrade step that a record's owner runs itself, before reading the record. It converts data saved by
// versions before `EdgeVersion`. If it fails or the game is killed meanwhile, it runs again, so it mustn't
// change data that is already converted.
class IManualUpgradeHelper {
public:
    virtual ~IManualUpgradeHelper() = default;
    // False if it failed.
    virtual Task<bool> ExecuteAsync() = 0;

    const std::string Name;
    const Version EdgeVersion;

protected:
    IManualUpgradeHelper(std::string name, Version edgeVersion)
        : Name(std::move(name)), EdgeVersion(edgeVersion) {}
};

}  // namespace Quarro
