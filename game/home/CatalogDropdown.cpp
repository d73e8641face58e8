/*
 * Fills a dropdown with the labels of a set of catalogs and writes the chosen one to a property.
 * An option's index is also the catalog's index in the set, which is what links the list on screen
 * to the catalogs behind it.
 */
#include "game/home/CatalogDropdown.h"

#include "engine/scene/RefField.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/ui/DropDown.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(CatalogDropdown);

void CatalogDropdown::Describe(Description<CatalogDropdown>& fields) {
    fields.Require("Dropdown", &CatalogDropdown::_dropdown);
}

void CatalogDropdown::Configure(Property<std::shared_ptr<ILevelCatalog>>& catalog,
                                CatalogSettings::CatalogSet set) {
    // With fewer than two catalogs there is nothing to choose, so the object is hidden and the
    // property is left as it is.
    Object().SetActive(set.size() > 1);
    if (set.size() < 2) return;
    std::vector<std::string> labels;
    for (const auto& each : set) labels.push_back(each->Label());
    _dropdown->SetOptions(std::move(labels));
    // Compares pointers, not labels: the current catalog must be the same object as the one in the
    // set. If it isn't there, -1 is selected.
    const auto selected = std::ranges::find(set, catalog.Value());
    _dropdown->Select(selected == set.end() ? -1 : static_cast<int>(selected - set.begin()));
    // The handler takes over `set`, so this has to come after the search above. It needs the set
    // to turn later choices back into catalogs.
    _dropdown->Selected()
        .Subscribe([&catalog, set = std::move(set)](int option) {
            if (option >= 0) catalog.Set(set[static_cast<std::size_t>(option)]);
        })
        .AddTo(UntilDestroyed);
}

}  // namespace Quarro
