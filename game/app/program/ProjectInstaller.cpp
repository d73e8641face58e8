#include "game/app/program/ProjectInstaller.h"

#include "engine/data/AssetField.h"
#include "game/app/program/upgrade/VersionControlInstaller.h"
#include "game/app/storage/StorageInstaller.h"
#include "game/content/items/StagesDatabase.h"
#include "game/content/items/WorldsDatabase.h"
#include "game/content/items/boosts/BoostsDatabase.h"
#include "game/economy/EconomyInstaller.h"
#include "game/services/ServicesInstaller.h"
#include "game/ui/windows/RootUiInstaller.h"

namespace Installers {

using namespace Quarro;

// Saved games refer to the items of a database by id. Without the items, the player would seem to own
// nothing, and the next save would make that permanent.
template <class Database>
static void ThrowIfEmpty() {
    if (!Database::Instance()->All().empty()) return;
    throw std::runtime_error("The game can't run without the " + std::string(TypeName<Database>()));
}

void ProjectInstaller::InstallBindings(Container& container) {
    ThrowIfEmpty<StagesDatabase>();
    ThrowIfEmpty<WorldsDatabase>();
    ThrowIfEmpty<BoostsDatabase>();
    StorageInstaller().InstallBindings(container);
    VersionControlInstaller().InstallBindings(container);
    ServicesInstaller().InstallBindings(container);
    EconomyInstaller().InstallBindings(container);
    Assets::Current().Load<RootUiInstaller>("Settings/RootUiInstaller")->InstallBindings(container);
    _appInstaller = Assets::Current().Load<AppInstaller>("Settings/AppInstaller");
    _appInstaller->InstallBindings(container);
}

}  // namespace Installers
