#pragma once

#include "game/services/variables/RuntimeRemoteVariable.h"

namespace RemoteVariables::Variables {

// All variables of the game. Each is named as its field here, also where it is set from afar. Their defaults
// are in assets/Settings/Variables. A device keeps the default that it has once played with, also when the
// asset changes: to try a new one, begin anew (see README.md).
class RemoteVariablesCatalog {
public:
    // Throws if a variable has no config, or one of another type.
    void Construct(RemoteVariablesManager& manager);

    // Done when all is settled that scenes ask for while they are built: none of them then opens in a look
    // that it has to change. Without a network this takes as long as one answer may, in the first call.
    Task<> SettleForScenes() const;

    // Which catalog of levels is played.
    RuntimeRemoteVariable<int> DemoCatalogIndex;
    RuntimeRemoteVariable<int> ProductionCatalogIndex;
    RuntimeRemoteVariable<int> TutorialCatalogIndex;

    RuntimeRemoteVariable<Quarro::JetpackControlType> JetpackControlType;
    RuntimeRemoteVariable<Quarro::ControlTypeEnum> ScreenControlType;

    RuntimeRemoteVariable<int> EnergyDialogHardReward;
    RuntimeRemoteVariable<int> EnergyDialogVideoReward;
    RuntimeRemoteVariable<int> EnergyLimit;
    // In seconds.
    RuntimeRemoteVariable<int> EnergyRestorePeriod;
    RuntimeRemoteVariable<int> ExtraStartingEnergy;
    RuntimeRemoteVariable<int> PlayLevelCost;
    RuntimeRemoteVariable<int> RestartLevelCost;
    RuntimeRemoteVariable<int> UnlockTileCost;

    RuntimeRemoteVariable<Quarro::FogTypeEnum> FogType;
    // Half the height of the picture, in cells.
    RuntimeRemoteVariable<float> GameCameraSize;
    RuntimeRemoteVariable<float> MapCameraSize;

    RuntimeRemoteVariable<bool> ForceOpenMessengerHints;
    // Where a won level offers more gold for a video.
    RuntimeRemoteVariable<Quarro::ExtraRewardEnum> LevelResultAds;
    RuntimeRemoteVariable<bool> CanSkipVideo;
    // Asked for each cutscene, with "_" and its id as suffix: true leaves it out.
    RuntimeRemoteVariable<bool> SkipCutscene;
    RuntimeRemoteVariable<int> SkipLevelCost;
    RuntimeRemoteVariable<Quarro::SkipLevelOptionEnum> SkipLevelOption;
};

}  // namespace RemoteVariables::Variables
