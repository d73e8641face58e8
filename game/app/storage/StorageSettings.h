#pragma once

#include "engine/data/Description.h"
#include "game/app/ScriptableSettings.h"

namespace Quarro {

// Pass phrases of records that must stay readable on another device. Existing records can only be read with
// the phrase that they were written with.
class StorageSettings : public Corvane::SDK::Core::ScriptableSettingsModule<StorageSettings> {
public:
    static void Describe(Description<StorageSettings>& fields);

    std::string InventoryKey;
    std::string ProgressKey;
    std::string VideoKey;
};

}  // namespace Quarro
