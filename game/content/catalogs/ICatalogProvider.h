#pragma once

#include "engine/flow/Property.h"
#include "game/content/catalogs/ILevelCatalog.h"

namespace Quarro {

// The catalogs of levels and maps. `Tutorial` and `Production` are null until they have been chosen.
class IReadonlyCatalogProvider {
public:
    using CatalogPointer = std::shared_ptr<ILevelCatalog>;

    virtual ~IReadonlyCatalogProvider() = default;

    // The levels and maps made on this device.
    virtual ReadOnlyProperty<CatalogPointer> Local() const = 0;
    virtual ReadOnlyProperty<CatalogPointer> Tutorial() const = 0;
    // The game's own world maps and their levels.
    virtual ReadOnlyProperty<CatalogPointer> Production() const = 0;
};

// For code that may also replace the catalogs.
class ICatalogProvider : public IReadonlyCatalogProvider {
public:
    virtual void SetTutorial(CatalogPointer catalog) = 0;
    virtual void SetProduction(CatalogPointer catalog) = 0;
};

}  // namespace Quarro
