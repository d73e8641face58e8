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
    auto watch = [this](Property<int>& counter) {
        (counter | Skip(1)).Subscribe([this] { _onUpdate.Next(); }).AddTo(_disposables);
    };
    for (Property<int>* counter : {&Jumps, &CellsDigged, &UnableToDig, &EnemiesKilled, &HorizontalRocket,
                                   &VerticalRocket, &Dynamite, &Shields, &Jetpack, &AdsWatched})
        watch(*counter);
    for (CurrencyEnum currency : EnumValues<CurrencyEnum>()) {
        watch(CurrenciesEarnedDict[currency]);
        watch(CurrenciesSpentDict[currency]);
    }
}

}  // namespace Quarro
