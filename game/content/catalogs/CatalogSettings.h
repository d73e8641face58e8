#pragma once

#include "game/app/ScriptableSettings.h"
#include "game/content/catalogs/BuiltInLevelCatalogBase.h"

namespace Quarro {

// The catalogs that come with the game. A remote variable says which one of a set is played.
class CatalogSettings : public Corvane::SDK::Core::ScriptableSettingsModule<CatalogSettings> {
public:
    using CatalogSet = std::vector<std::shared_ptr<BuiltInLevelCatalogBase>>;

    static void Describe(Description<CatalogSettings>& fields);

    // Catalogs to show to guests. The home screen offers them besides the production catalogs.
    CatalogSet DemoSet;
    CatalogSet TutorialSet;
    CatalogSet ProductionSet;
};

}  // namespace Quarro
