#include "game/content/items/StagesDatabase.h"

#include "engine/data/AssetType.h"

namespace Quarro {

REGISTER_ASSET(StagesDatabase, "Databases/StagesDatabase");

StagesDatabase::ItemPointer StagesDatabase::At(int index, int step) const {
    auto found = static_cast<std::size_t>(index + step);
    return index < 0 || found >= Items.size() ? nullptr : Items[found];
}

}  // namespace Quarro
