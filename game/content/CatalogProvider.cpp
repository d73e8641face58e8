/*
 * Provides a catalog from `Construct` onwards, so that `Production` has a value before
 * `SetProduction` is called.
 */
#include "game/content/CatalogProvider.h"

namespace Quarro {

namespace {

class EmptyMapsCatalog : public ILevelCatalog {
public:
    // Makes a map for whatever id it gets, so nothing is ever missing and the flag can be ignored.
    Task<std::shared_ptr<const MapData>> LoadMapAsync(std::string stageId, bool) override {
        auto map = std::make_shared<MapData>();
        map->StageId = map->ProgressId = stageId;
        co_return map;
    }
};

}  // namespace

void CatalogProvider::Construct() { _production.Set(std::make_shared<EmptyMapsCatalog>()); }

}  // namespace Quarro
