#pragma once

#include "engine/flow/Property.h"
#include "engine/scene/ComponentType.h"
#include "game/content/catalogs/CatalogSettings.h"

namespace Engine {
class DropDown;
}

namespace Quarro {

// Shows which of the game's catalogs is played, and lets those who build the game choose another. Hidden
// where there is no choice.
class CatalogDropdown : public ComponentOf<CatalogDropdown> {
public:
    static void Describe(Description<CatalogDropdown>& fields);

    // Once. Each choice is written there.
    void Configure(Property<std::shared_ptr<ILevelCatalog>>& catalog, CatalogSettings::CatalogSet set);

private:
    Ref<DropDown> _dropdown;
};

}  // namespace Quarro
