#pragma once

#include "engine/flow/Property.h"
#include "game/content/ILevelCatalog.h"

namespace Quarro {

// The catalogs that the game is played from. Each is none until it has been chosen.
class IReadonlyCatalogProvider {
public:
    virtual ~IReadonlyCatalogProvider() = default;

    virtual ReadOnlyProperty<std::shared_ptr<ILevelCatalog>> Production() const = 0;
};

// For those who may change them.
class ICatalogProvider : public IReadonlyCatalogProvider {
public:
    virtual void SetProduction(std::shared_ptr<ILevelCatalog> catalog) = 0;
};

}  // namespace Quarro
