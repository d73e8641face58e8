#include "game/content/StagesDatabase.h"

#include "engine/data/AssetField.h"

namespace Quarro {

void StagesDatabase::Describe(Description<StagesDatabase>& fields) {
    fields.Add("Items", &StagesDatabase::_items);
}

std::shared_ptr<const StagesDatabase> StagesDatabase::Instance() {
    return Assets::Current().Load<StagesDatabase>("Databases/StagesDatabase");
}

}  // namespace Quarro
