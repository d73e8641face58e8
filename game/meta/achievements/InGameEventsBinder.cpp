/*
 * Turns what happens in a level into increments of the saved counters. `Construct` starts a task
 * that waits for the counters to load and then makes the subscriptions. Boosts and killed enemies
 * are counted straight from their event streams, digs and jumps by way of the player's current
 * character. The subscriptions are kept in `_disposables`, and leaving the scene requests a save.
 */
#include "game/meta/achievements/InGameEventsBinder.h"

#include "game/app/StreamOperators.h"
#include "game/level/BoostContextModel.h"
#include "game/level/SceneToLevelModel.h"
#include "game/mechanics/MechanicsContextModel.h"
#include "game/player/PlayerModel.h"

namespace Quarro {

using CharacterEvent = std::shared_ptr<const ICharacterEvent>;

void InGameEventsBinder::Construct(PlayerModel& player, MechanicsContextModel& mechanics,
                                   const EventCounterPromise& counters, SceneToLevelModel& scene,
                                   BoostContextModel& boosts) {
    _disposables.Run(BindAsync(&player, &mechanics, counters, &scene, &boosts), "counting in a level");
}

// The promise is taken by value, since the coroutine may resume after the caller's reference has
// gone. The objects behind the pointers must still exist when it does.
Task<> InGameEventsBinder::BindAsync(PlayerModel* player, MechanicsContextModel* mechanics,
                                     EventCounterPromise promise, SceneToLevelModel* scene,
                                     BoostContextModel* boosts) {
    EventCounterModel& counters = *co_await promise;
    BindPlayer(*player, counters);
    // Each subscription keeps a reference to its counter, so the record must outlive
    // `_disposables`.
    auto count = [this](const auto& events, Property<int>& counter) {
        events.Subscribe([&counter] { Increment(counter); }).AddTo(_disposables);
    };
    count(boosts->ObserveEvents<HorizontalRocketLaunchEvent>(), counters.HorizontalRocket);
    count(boosts->ObserveEvents<VerticalRocketLaunchEvent>(), counters.VerticalRocket);
    count(boosts->ObserveEvents<DynamiteEvent>(), counters.Dynamite);
    count(boosts->ObserveEvents<JetpackEvent>(), counters.Jetpack);
    count(boosts->ObserveEvents<ShieldEvent>(), counters.Shields);
    count(mechanics->ObserveEvents<EnemyKilledEvent>(), counters.EnemiesKilled);
    // False skips the save if nothing was counted.
    scene->Exit.Subscribe([&counters] { counters.Save.Execute(false); }).AddTo(_disposables);
}

void InGameEventsBinder::BindPlayer(PlayerModel& player, EventCounterModel& counters) {
    constexpr double SecondsBetweenFailedDigs = 1.5;
    _rateLimiter.SetMinDelay<UnableToDigEvent>(SecondsBetweenFailedDigs);
    // Nulls are dropped before `SwitchLatest`, so the last character is followed until another one
    // replaces it. From then on the old one's events no longer count.
    auto contexts = player.CharacterContext | WhereNotNull();
    (contexts |
     Select([](const Held<ICharacterContext>& context) { return context->CharacterEvent.AsStream(); }) |
     SwitchLatest() | FilterByType(_rateLimiter))
        .Subscribe([&counters](const CharacterEvent& event) {
            if (dynamic_cast<const UnableToDigEvent*>(event.get()))
                Increment(counters.UnableToDig);
            else if (dynamic_cast<const DigEvent*>(event.get()))
                Increment(counters.CellsDigged);
        })
        .AddTo(_disposables);
    (contexts | Select([](const Held<ICharacterContext>& context) { return context->StateEnum; }) |
     SwitchLatest())
        .Subscribe([&counters](PlayerStateEnum state) {
            // Each of the two states counts by itself: going from Jumping straight to SideJumping
            // adds 2.
            if (state == PlayerStateEnum::Jumping || state == PlayerStateEnum::SideJumping)
                Increment(counters.Jumps);
        })
        .AddTo(_disposables);
}

}  // namespace Quarro
