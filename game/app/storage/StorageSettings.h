#pragma once

#include "engine/data/Description.h"
#include "game/app/ScriptableSettings.h"

namespace Quarro {

// Pass phrases for the records that must be readable on any device. If you change a phrase, records that were
// written with the old one can't be read any more.
class StorageSettings : public Corvane::SDK::Core::ScriptableSettingsModule<StorageSettings> {
public:
    static void Describe(Description<StorageSettings>& fields);

    std::string InventoryKey;
    std::string ProgressKey;
    std::string VideoKey;
};

}  // namespace Quarro
