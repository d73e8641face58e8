/*
 * Connects the saved counters to one update signal and one reset command. Validate must run once
 * after loading: it sets up both through All, the common list of counters.
 */
#include "game/meta/achievements/EventCounterModel.h"

#include "engine/data/Describe.h"
#include "engine/data/PropertyKind.h"
#include "engine/flow/Operators.h"
#include "game/app/values/CurrencyEnum.h"

namespace Quarro {

void EventCounterModel::Describe(Description<EventCounterModel>& fields) {
    fields.Add("jump", &EventCounterModel::Jumps)
        .Add("dig", &EventCounterModel::CellsDigged)
        .Add("nodig", &EventCounterModel::UnableToDig)
        .Add("enemy", &EventCounterModel::EnemiesKilled)
        .Add("horrock", &EventCounterModel::HorizontalRocket)
        .Add("vertrock", &EventCounterModel::VerticalRocket)
        .Add("dyn", &EventCounterModel::Dynamite)
        .Add("shield", &EventCounterModel::Shields)
        .Add("jet", &EventCounterModel::Jetpack)
        .Add("ads", &EventCounterModel::AdsWatched)
        .Add("earned", &EventCounterModel::CurrenciesEarnedDict)
        .Add("spent", &EventCounterModel::CurrenciesSpentDict);
}

void EventCounterModel::Validate() {
    // A property first emits its current value to a new subscriber. Skipping that keeps loading
    // from being signalled as an update.
    for (Property<int>* counter : All())
        (*counter | Skip(1)).Subscribe([this] { _onUpdate.Next(); }).AddTo(_disposables);
    Reset
        .Subscribe([this] {
            for (Property<int>* counter : All()) counter->Set(0);
        })
        .AddTo(_disposables);
}

// A counter missing from this list would neither signal changes nor be reset, so a new one must be
// added here as well as in Describe.
std::vector<Property<int>*> EventCounterModel::All() {
    std::vector<Property<int>*> counters = {
        &Jumps,          &CellsDigged, &UnableToDig, &EnemiesKilled, &HorizontalRocket,
        &VerticalRocket, &Dynamite,    &Shields,     &Jetpack,       &AdsWatched};
    for (CurrencyEnum currency : EnumValues<CurrencyEnum>()) {
        // The index operator creates an entry at 0 for a currency that the save doesn't have yet,
        // which later lookups with at rely on.
        counters.push_back(&CurrenciesEarnedDict[currency]);
        counters.push_back(&CurrenciesSpentDict[currency]);
    }
    return counters;
}

}  // namespace Quarro
