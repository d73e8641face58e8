#pragma once

#include "engine/flow/Promise.h"
#include "game/ui/SettingsModel.h"

namespace Quarro {

// Stands in for the owner of the settings record: every start has fresh settings.
class SettingsManager {
public:
    using CommonSettings = Promise<SettingsModel*>;

    void Construct() { _common.Set(&_settings); }
    CommonSettings& GetCommonSettingsAsync() { return _common; }

private:
    SettingsModel _settings;
    CommonSettings _common;
};

}  // namespace Quarro
