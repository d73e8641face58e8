#pragma once

#include "game/app/ScriptableSettings.h"
#include "game/content/catalogs/BuiltInLevelCatalogBase.h"

namespace Quarro {

// The catalogs that come with the game. Remote variables choose one catalog from `TutorialSet` and one from
// `ProductionSet`.
class CatalogSettings : public Corvane::SDK::Core::ScriptableSettingsModule<CatalogSettings> {
public:
    using CatalogSet = std::vector<std::shared_ptr<BuiltInLevelCatalogBase>>;

    static void Describe(Description<CatalogSettings>& fields);

    // Catalogs for demonstrations. The home screen offers them along with those in `ProductionSet`.
    CatalogSet DemoSet;
    CatalogSet TutorialSet;
    CatalogSet ProductionSet;
};

}  // namespace Quarro
