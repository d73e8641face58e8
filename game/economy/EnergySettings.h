#pragma once

#include "engine/flow/Disposables.h"
#include "engine/flow/ReplaySubject.h"
#include "engine/flow/Task.h"
#include "game/app/values/CurrencyAmount.h"

namespace RemoteVariables::Variables {
class RemoteVariablesCatalog;
}

namespace Quarro {

// How energy comes back, and what takes it. All is 0 until it is loaded, soon after the start.
class EnergySettings {
public:
    void Construct(RemoteVariables::Variables::RemoteVariablesCatalog& variables);

    // Goes on once the values are there, at once if they are.
    Task<> WaitUntilReady() const;
    // Tells itself as it is now, then when it has been loaded, then the end.
    Stream<const EnergySettings*> AsStream() const { return _states; }

    // Seconds for one unit.
    int EnergyRestorePeriod = 0;
    int EnergyLimit = 0;
    // What a new player has above the limit.
    int ExtraStartingEnergy = 0;
    CurrencyAmount UnlockTileCost;
    CurrencyAmount PlayLevelCost;
    CurrencyAmount RestartLevelCost;
    // What the player gets where he lacks energy: for a video, and for crystals.
    CurrencyAmount EnergyDialogVideoReward;
    CurrencyAmount EnergyDialogHardReward;

private:
    Task<> Load(RemoteVariables::Variables::RemoteVariablesCatalog& variables);

    ReplaySubject<const EnergySettings*> _states;
    Disposables _disposables;
};

}  // namespace Quarro
