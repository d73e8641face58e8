#pragma once

#include "game/app/ScriptableSettings.h"
#include "game/content/catalogs/BuiltInLevelCatalogBase.h"

namespace Quarro {

// The catalogs that come with the game. Which of a set is played, a remote variable says.
class CatalogSettings : public Corvane::SDK::Core::ScriptableSettingsModule<CatalogSettings> {
public:
    using CatalogSet = std::vector<std::shared_ptr<BuiltInLevelCatalogBase>>;

    static void Describe(Description<CatalogSettings>& fields);

    // For the editors' hub.
    CatalogSet DemoSet;
    CatalogSet TutorialSet;
    CatalogSet ProductionSet;
};

}  // namespace Quarro
