#pragma once

#include "engine/data/Description.h"
#include "engine/flow/Command.h"
#include "engine/flow/Disposables.h"
#include "engine/flow/Promise.h"
#include "game/Namespaces.h"

#include <map>
#include <vector>

namespace Quarro {

enum class CurrencyEnum : int;

// How often the player has done what feats count, in his whole life; a record. The binders count.
class EventCounterModel {
public:
    using PerCurrency = std::map<CurrencyEnum, Property<int>>;

    static void Describe(Description<EventCounterModel>& fields);

    // Makes a new or a stored record complete, and begins to watch it. Call it once.
    void Validate();

    // Asks for the record to be written: if it has changed, or with true in any case.
    Command<bool> Save;
    // Begins to count anew.
    Command<> Reset;
    // Something was counted.
    Stream<Unit> OnUpdate() const { return _onUpdate; }

    // Throw `std::out_of_range` before `Validate`.
    ReadOnlyProperty<int> GetSpent(CurrencyEnum currency) const { return CurrenciesSpentDict.at(currency); }
    ReadOnlyProperty<int> GetEarned(CurrencyEnum currency) const { return CurrenciesEarnedDict.at(currency); }

    Property<int> Jumps;
    Property<int> CellsDigged;
    // Stone, mostly.
    Property<int> UnableToDig;
    Property<int> EnemiesKilled;
    Property<int> HorizontalRocket;
    Property<int> VerticalRocket;
    Property<int> Dynamite;
    Property<int> Shields;
    Property<int> Jetpack;
    // Those that were worth a reward.
    Property<int> AdsWatched;
    PerCurrency CurrenciesEarnedDict;
    PerCurrency CurrenciesSpentDict;

private:
    std::vector<Property<int>*> All();

    Subject<> _onUpdate;
    Disposables _disposables;
};

using IEventCounter = const EventCounterModel;
// There once the player's feats are loaded.
using EventCounterPromise = Promise<EventCounterModel*>;

inline void Increment(Property<int>& counter, int by = 1) { counter.Set(counter.Value() + by); }

}  // namespace Quarro
