#pragma once

#include "game/services/variables/RuntimeRemoteVariable.h"

namespace RemoteVariables::Variables {

// All remote variables of the game. In the remote configuration, they have the same names as these fields.
// Their defaults are in assets/Settings/Variables. A device keeps the default that it first played with, even
// if the asset changes: to try a new one, start over (see README.md).
class RemoteVariablesCatalog {
public:
    // Throws if a variable has no config, or one of a different type.
    void Construct(RemoteVariablesManager& manager);

    // Waits for all variables that scenes read while they are being built, so that no scene changes its look
    // after opening. Without a network, the first call takes 1 s: all variables time out together.
    Task<> WaitForSceneVariables() const;

    // The catalogs to play: `ProductionCatalogIndex` is an index into `CatalogSettings::ProductionSet`, and
    // `TutorialCatalogIndex` one into `TutorialSet`. Only the last two digits of these values are used.
    // `DemoCatalogIndex` has no effect.
    RuntimeRemoteVariable<int> DemoCatalogIndex;
    RuntimeRemoteVariable<int> ProductionCatalogIndex;
    RuntimeRemoteVariable<int> TutorialCatalogIndex;

    RuntimeRemoteVariable<Quarro::JetpackControlType> JetpackControlType;
    RuntimeRemoteVariable<Quarro::ControlTypeEnum> ScreenControlType;

    // The energy offered to a player who has run out: for crystals, and for watching a video. These two
    // rewards have no effect: see `EnergySettings`.
    RuntimeRemoteVariable<int> EnergyDialogHardReward;
    RuntimeRemoteVariable<int> EnergyDialogVideoReward;
    // Energy is restored up to this amount.
    RuntimeRemoteVariable<int> EnergyLimit;
    // The seconds it takes to restore one unit of energy.
    RuntimeRemoteVariable<int> EnergyRestorePeriod;
    // How much energy new players get on top of `EnergyLimit`.
    RuntimeRemoteVariable<int> ExtraStartingEnergy;
    // These three costs have no effect: see `EnergySettings`.
    RuntimeRemoteVariable<int> PlayLevelCost;
    RuntimeRemoteVariable<int> RestartLevelCost;
    RuntimeRemoteVariable<int> UnlockTileCost;

    RuntimeRemoteVariable<Quarro::FogTypeEnum> FogType;
    // Half the height of the camera's view in levels and on maps, in cells.
    RuntimeRemoteVariable<float> GameCameraSize;
    RuntimeRemoteVariable<float> MapCameraSize;

    // Whether every new letter to Pelko opens the messenger.
    RuntimeRemoteVariable<bool> ForceOpenMessengerHints;
    // Whether a level's result window offers more gold for watching a video, and on which side.
    RuntimeRemoteVariable<Quarro::ExtraRewardEnum> LevelResultAds;
    RuntimeRemoteVariable<bool> CanSkipVideo;
    // Whether to skip a cutscene. Each cutscene has its own copy of this variable, made with `WithSuffix` and
    // named "SkipCutscene_" and the cutscene's id.
    RuntimeRemoteVariable<bool> SkipCutscene;
    // The price of skipping a level, in crystals.
    RuntimeRemoteVariable<int> SkipLevelCost;
    RuntimeRemoteVariable<Quarro::SkipLevelOptionEnum> SkipLevelOption;
};

}  // namespace RemoteVariables::Variables
