#include "game/services/variables/RemoteVariablesCatalog.h"

#include "game/services/variables/RemoteVariablesSettings.h"

#include <algorithm>
#include <stdexcept>

namespace RemoteVariables::Variables {

void RemoteVariablesCatalog::Construct(RemoteVariablesManager& manager) {
    auto settings = RemoteVariablesSettings::Instance();
    auto take = [&]<class T>(const std::string& name, RuntimeRemoteVariable<T>& variable) {
        auto found = std::ranges::find_if(settings->Variables,
                                          [&](const auto& config) { return config && config->Name == name; });
        if (found == settings->Variables.end())
            throw std::runtime_error("The remote variable " + name + " is missing in the settings");
        auto config = std::dynamic_pointer_cast<const TypedVariableConfig<T>>(*found);
        if (!config)
            throw std::runtime_error("The remote variable " + name + " has a config of a different type");
        variable = {std::move(config), manager};
    };
    take("DemoCatalogIndex", DemoCatalogIndex);
    take("ProductionCatalogIndex", ProductionCatalogIndex);
    take("TutorialCatalogIndex", TutorialCatalogIndex);
    take("JetpackControlType", JetpackControlType);
    take("ScreenControlType", ScreenControlType);
    take("EnergyDialogHardReward", EnergyDialogHardReward);
    take("EnergyDialogVideoReward", EnergyDialogVideoReward);
    take("EnergyLimit", EnergyLimit);
    take("EnergyRestorePeriod", EnergyRestorePeriod);
    take("ExtraStartingEnergy", ExtraStartingEnergy);
    take("PlayLevelCost", PlayLevelCost);
    take("RestartLevelCost", RestartLevelCost);
    take("UnlockTileCost", UnlockTileCost);
    take("FogType", FogType);
    take("GameCameraSize", GameCameraSize);
    take("MapCameraSize", MapCameraSize);
    take("ForceOpenMessengerHints", ForceOpenMessengerHints);
    take("LevelResultAds", LevelResultAds);
    take("CanSkipVideo", CanSkipVideo);
    take("SkipCutscene", SkipCutscene);
    take("SkipLevelCost", SkipLevelCost);
    take("SkipLevelOption", SkipLevelOption);
}

Task<> RemoteVariablesCatalog::WaitForSceneVariables() const {
    auto ask = [](auto... answers) -> Task<> { (co_await answers.End(), ...); };
    return ask(FogType.GetAsync(), GameCameraSize.GetAsync(), MapCameraSize.GetAsync(),
               JetpackControlType.GetAsync(), CanSkipVideo.GetAsync(), SkipLevelOption.GetAsync(),
               SkipLevelCost.GetAsync());
}

}  // namespace RemoteVariables::Variables
