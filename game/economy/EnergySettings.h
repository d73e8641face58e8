#pragma once

#include "engine/flow/Disposables.h"
#include "engine/flow/ReplaySubject.h"
#include "engine/flow/Task.h"
#include "game/app/values/CurrencyAmount.h"

namespace RemoteVariables::Variables {
class RemoteVariablesCatalog;
}

namespace Quarro {

// How energy is restored, and what costs energy. The restore period, the limit and the starting energy are 0
// until they are loaded, soon after the start.
class EnergySettings {
public:
    void Construct(RemoteVariables::Variables::RemoteVariablesCatalog& variables);

    // Finishes once the values are loaded, at once if they already are.
    Task<> WaitUntilReady() const;
    // Emits the settings at once, again when their values are loaded, and then completes.
    Stream<const EnergySettings*> AsStream() const { return _updates; }

    // The seconds it takes to restore one unit of energy.
    int EnergyRestorePeriod = 0;
    int EnergyLimit = 0;
    // The energy that a new player has above the limit.
    int ExtraStartingEnergy = 0;
    // The costs and rewards are never loaded. They stay 0, so playing costs no energy.
    CurrencyAmount UnlockTileCost;
    CurrencyAmount PlayLevelCost;
    CurrencyAmount RestartLevelCost;
    // Offered for watching a video when the player is short of energy.
    CurrencyAmount EnergyDialogVideoReward;
    // Offered for crystals, as an alternative to the video.
    CurrencyAmount EnergyDialogHardReward;

private:
    Task<> Load(RemoteVariables::Variables::RemoteVariablesCatalog& variables);

    ReplaySubject<const EnergySettings*> _updates;
    Disposables _disposables;
};

}  // namespace Quarro
