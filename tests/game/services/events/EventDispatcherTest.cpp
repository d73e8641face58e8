/*
 * Checks who receives an event and when. `Call` reaches the listeners before it returns, while
 * `CallAsync` queues the event until the end of a frame, after drawing. The listeners append to
 * `Received`, so its text shows both the recipients and their order.
 */
#include "engine/scene/Loop.h"
#include "game/services/events/EventDispatcher.h"

#include <stdexcept>

#include <gtest/gtest.h>

using namespace Engine;
using namespace Corvane::SDK::ExEvent;

namespace {

struct Rain : BaseEvent {
    explicit Rain(int drops = 0) : Drops(drops) {}
    int Drops;
};
struct Hail : Rain {
    using Rain::Rain;
};

struct EventDispatcherTest : testing::Test {
    auto MakeRecorder(std::string name) {
        return [this, name](const Rain& rain) { Received += name + std::to_string(rain.Drops) + " "; };
    }

    Loop Game{Workers::Mode::Repeatable};
    EventDispatcher& Events = Game.GetWorld().System<EventDispatcher>();
    Disposables Subscriptions;
    std::string Received;
};

}  // namespace

TEST_F(EventDispatcherTest, ReachesActiveListenersOfTheExactClass) {
    SceneObject& roof = Game.GetWorld().Scene().AddChild("roof");
    Events.Subscribe<Rain>([](const Rain&) { throw std::runtime_error("on purpose"); }).AddTo(Subscriptions);
    // The second argument ties the listener to the object: it gets nothing while the object is
    // inactive, or after it is destroyed.
    Events.Subscribe<Rain>(MakeRecorder("roof"), &roof).AddTo(Subscriptions);
    Subscription endingSubscription = Events.Subscribe<Rain>(MakeRecorder("ended"));
    Events
        .Subscribe<Rain>([&](const Rain& rain) {
            endingSubscription.Dispose();
            if (rain.Drops == 1) Events.Call(Rain(2));
            if (rain.Drops == 2) Events.Subscribe<Rain>(MakeRecorder("late")).AddTo(Subscriptions);
        })
        .AddTo(Subscriptions);
    Events.Subscribe<Hail>([&](const Hail&) { Received += "hail "; }).AddTo(Subscriptions);

    // The first listener's error doesn't stop the others. The fourth ends "ended" and sends
    // `Rain(2)` from within the call, so "roof2" comes before the outer call is done. During
    // `Rain(2)` it adds "late", which gets that event and then the outer `Rain(1)` as well.
    Events.Call(Rain(1));
    EXPECT_EQ(std::exchange(Received, ""), "roof1 ended1 roof2 late2 late1 ");
    roof.SetActive(false);
    Events.Call(Rain(3));
    EXPECT_EQ(std::exchange(Received, ""), "late3 ");
    roof.SetActive(true);
    Events.Call(Rain(4));
    EXPECT_EQ(std::exchange(Received, ""), "roof4 late4 ");
    roof.DestroyNow();
    Events.Call(Rain(5));
    // A `Hail` is also a `Rain`, but "late" listens to `Rain` and mustn't get it.
    Events.Call(Hail());
    EXPECT_EQ(Received, "late5 hail ");
}

TEST_F(EventDispatcherTest, QueuedEventsArriveAtTheEndOfAFrame) {
    Events
        .Subscribe<Rain>([&](const Rain& rain) {
            MakeRecorder("")(rain);
            // Queued while the queue is being delivered, so it has to wait for the next frame.
            if (rain.Drops == 1) Events.CallAsync(Rain(3));
        })
        .AddTo(Subscriptions);
    Events.CallAsync(Rain(1));
    Events.CallAsync(Rain(2));
    Game.Draw.Subscribe([&] { Received += "draw "; }).AddTo(Subscriptions);
    Game.Step(0.01);
    EXPECT_EQ(std::exchange(Received, ""), "draw 1 2 ");
    Game.Step(0.01);
    EXPECT_EQ(Received, "draw 3 ");
}
