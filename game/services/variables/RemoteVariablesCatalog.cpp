/*
 * Connects each field of the catalog to its config in the settings and to the manager that decides
 * its value. `Construct` must run before a variable is read, because an unbound field has neither
 * a config nor a manager. A new variable needs a field, a `bind` line, and a config with the same
 * name and type in the settings.
 */
#include "game/services/variables/RemoteVariablesCatalog.h"

#include "game/services/variables/RemoteVariablesSettings.h"

#include <algorithm>
#include <stdexcept>

namespace RemoteVariables::Variables {

void RemoteVariablesCatalog::Construct(RemoteVariablesManager& manager) {
    auto settings = RemoteVariablesSettings::Instance();
    auto bind = [&]<class T>(const std::string& name, RuntimeRemoteVariable<T>& variable) {
        // Empty entries in the settings are skipped, and the first config with a matching name is
        // taken.
        auto found = std::ranges::find_if(settings->Variables,
                                          [&](const auto& config) { return config && config->Name == name; });
        if (found == settings->Variables.end())
            throw std::runtime_error("The remote variable " + name + " is missing in the settings");
        // `T` comes from the field, so this is null if the config was made for another type.
        auto config = std::dynamic_pointer_cast<const TypedVariableConfig<T>>(*found);
        if (!config)
            throw std::runtime_error("The remote variable " + name + " has a config of a different type");
        variable = {std::move(config), manager};
    };
    bind("DemoCatalogIndex", DemoCatalogIndex);
    bind("ProductionCatalogIndex", ProductionCatalogIndex);
    bind("TutorialCatalogIndex", TutorialCatalogIndex);
    bind("JetpackControlType", JetpackControlType);
    bind("ScreenControlType", ScreenControlType);
    bind("EnergyDialogHardReward", EnergyDialogHardReward);
    bind("EnergyDialogVideoReward", EnergyDialogVideoReward);
    bind("EnergyLimit", EnergyLimit);
    bind("EnergyRestorePeriod", EnergyRestorePeriod);
    bind("ExtraStartingEnergy", ExtraStartingEnergy);
    bind("PlayLevelCost", PlayLevelCost);
    bind("RestartLevelCost", RestartLevelCost);
    bind("UnlockTileCost", UnlockTileCost);
    bind("FogType", FogType);
    bind("GameCameraSize", GameCameraSize);
    bind("MapCameraSize", MapCameraSize);
    bind("ForceOpenMessengerHints", ForceOpenMessengerHints);
    bind("LevelResultAds", LevelResultAds);
    bind("CanSkipVideo", CanSkipVideo);
    bind("SkipCutscene", SkipCutscene);
    bind("SkipLevelCost", SkipLevelCost);
    bind("SkipLevelOption", SkipLevelOption);
}

Task<> RemoteVariablesCatalog::WaitForSceneVariables() const {
    // This lambda must not capture anything: it is gone once the method returns, while its
    // coroutine may still be waiting. The tasks are parameters by value, so they live as long as
    // the coroutine does.
    auto waitForAll = [](auto... tasks) -> Task<> { (co_await tasks.WhenDone(), ...); };
    // The requests are arguments, so all of them are made before the first one is awaited. That is
    // why their timeouts overlap and don't add up.
    return waitForAll(FogType.GetAsync(), GameCameraSize.GetAsync(), MapCameraSize.GetAsync(),
                      JetpackControlType.GetAsync(), CanSkipVideo.GetAsync(), SkipLevelOption.GetAsync(),
                      SkipLevelCost.GetAsync());
}

}  // namespace RemoteVariables::Variables
