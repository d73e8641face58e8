#include "game/meta/achievements/EventCounterModel.h"

#include "engine/data/Describe.h"
#include "engine/data/PropertyKind.h"
#include "engine/flow/Operators.h"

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

EventCounterModel::EventCounterModel() {
    Reset.Subscribe([this] { ForEach([](Property<int>& counter) { counter.Set(0); }); }).AddTo(_disposables);
}

template <class F>
void EventCounterModel::ForEach(F f) {
    for (Property<int>* counter : {&Jumps, &CellsDigged, &UnableToDig, &EnemiesKilled, &HorizontalRocket,
                                   &VerticalRocket, &Dynamite, &Shields, &Jetpack, &AdsWatched})
        f(*counter);
    for (PerCurrency* counters : {&CurrenciesEarnedDict, &CurrenciesSpentDict}) {
        for (auto& [currency, counter] : *counters) f(counter);
    }
}

void EventCounterModel::Validate() {
    for (CurrencyEnum currency : EnumValues<CurrencyEnum>()) {
        CurrenciesEarnedDict.try_emplace(currency);
        CurrenciesSpentDict.try_emplace(currency);
    }
    ForEach([this](Property<int>& counter) {
        (counter | Skip(1)).Subscribe([this] { _onUpdate.Next(); }).AddTo(_disposables);
    });
}

}  // namespace Quarro
