#include "game/app/storage/StorageSettings.h"

namespace Quarro {

REGISTER_ASSET(StorageSettings, StorageSettings::GetResourcePath());

void StorageSettings::Describe(Description<StorageSettings>& fields) {
    fields.Add("InventoryKey", &StorageSettings::InventoryKey)
        .Add("ProgressKey", &StorageSettings::ProgressKey)
        .Add("VideoKey", &StorageSettings::VideoKey);
}

}  // namespace Quarro
