#pragma once

#include "engine/flow/Property.h"
#include "engine/scene/ComponentType.h"
#include "game/content/catalogs/CatalogSettings.h"

namespace Engine {
class DropDown;
}

namespace Quarro {

// Shows which of the game's level catalogs is played, and lets the player choose a different one. Hidden if
// there is only one.
class CatalogDropdown : public ComponentOf<CatalogDropdown> {
public:
    static void Describe(Description<CatalogDropdown>& fields);

    // Call once. Each choice is written to `catalog`, which must outlive the dropdown.
    void Configure(Property<std::shared_ptr<ILevelCatalog>>& catalog, CatalogSettings::CatalogSet set);

private:
    Ref<DropDown> _dropdown;
};

}  // namespace Quarro
