#include "game/content/catalogs/CatalogSettings.h"

namespace Quarro {

REGISTER_ASSET(CatalogSettings, CatalogSettings::GetResourcePath());

void CatalogSettings::Describe(Description<CatalogSettings>& fields) {
    fields.Add("DemoSet", &CatalogSettings::DemoSet)
        .Add("TutorialSet", &CatalogSettings::TutorialSet)
        .Add("ProductionSet", &CatalogSettings::ProductionSet);
}

}  // namespace Quarro
