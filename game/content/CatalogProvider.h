#pragma once

#include "game/content/ICatalogProvider.h"

namespace Quarro {

// Stands in for the one that chooses among the built-in catalogs: gives each stage an empty map.
class CatalogProvider : public ICatalogProvider {
public:
    void Construct();

    ReadOnlyProperty<std::shared_ptr<ILevelCatalog>> Production() const override { return _production; }
    void SetProduction(std::shared_ptr<ILevelCatalog> catalog) override {
        _production.Set(std::move(catalog));
    }

private:
    Property<std::shared_ptr<ILevelCatalog>> _production;
};

}  // namespace Quarro
