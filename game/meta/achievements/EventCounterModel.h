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

// Counts what the player has done since he first started the game, for the achievements. A saved record,
// updated by `AppEventsBinder` and `InGameEventsBinder`.
class EventCounterModel {
public:
    using PerCurrency = std::map<CurrencyEnum, Property<int>>;

    static void Describe(Description<EventCounterModel>& fields);

    // Adds the counters that a new or loaded record lacks. Call this once: `OnUpdate` and `Reset` only work
    // afterwards.
    void Validate();

    // Requests a save. With true, the record is saved even if it hasn't changed.
    Command<bool> Save;
    // Sets all counters to 0.
    Command<> Reset;
    // Emits whenever a counter changes.
    Stream<Unit> OnUpdate() const { return _onUpdate; }

    // Both throw `std::out_of_range` if the currency has no counter yet. `Validate` adds all counters.
    ReadOnlyProperty<int> GetSpent(CurrencyEnum currency) const { return CurrenciesSpentDict.at(currency); }
    ReadOnlyProperty<int> GetEarned(CurrencyEnum currency) const { return CurrenciesEarnedDict.at(currency); }

    Property<int> Jumps;
    Property<int> CellsDigged;
    // Failed attempts to dig, mostly at stone.
    Property<int> UnableToDig;
    Property<int> EnemiesKilled;
    Property<int> HorizontalRocket;
    Property<int> VerticalRocket;
    Property<int> Dynamite;
    Property<int> Shields;
    Property<int> Jetpack;
    // Only videos that earned a reward.
    Property<int> AdsWatched;
    PerCurrency CurrenciesEarnedDict;
    PerCurrency CurrenciesSpentDict;

private:
    std::vector<Property<int>*> All();

    Subject<> _onUpdate;
    Disposables _disposables;
};

using IEventCounter = const EventCounterModel;
// Set once the counters are loaded.
using EventCounterPromise = Promise<EventCounterModel*>;

inline void Increment(Property<int>& counter, int amount = 1) { counter.Set(counter.Value() + amount); }

}  // namespace Quarro
