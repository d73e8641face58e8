/*
 * Checks in which order an observable value calls its listeners, what it passes to them and when
 * it stops calling them.
 */
#include "engine/scene/Loop.h"
#include "game/app/ObservableVar.h"

#include <gtest/gtest.h>

using namespace Corvane;
using Corvane::SDK::Utils::ObservableVar;

namespace {

class Receiver : public ComponentOf<Receiver> {};

}  // namespace

TEST(ObservableVar, CallsTheNewestListenerFirstAndDropsThoseOfDestroyedComponents) {
    Loop game(Workers::Mode::Repeatable);
    Receiver& receiver = game.GetWorld().Scene().AddChild("receiver").Add<Receiver>();
    Receiver& sleeper = game.GetWorld().Scene().AddChild("sleeper").Add<Receiver>();
    ObservableVar<int> value(1);
    std::string calls;
    // The `true` asks for a call right away, with the value as both previous and current, which
    // gives `11`. Setting 1 again below changes nothing and calls nobody.
    int firstListener = value.AddListener(
        [&](int previous, int current) { calls += std::to_string(previous) + std::to_string(current) + " "; },
        true);
    value.AddListener(receiver, [&](int, int) { calls += "receiver "; });
    value.AddListener(
        sleeper, [&](int, int) { calls += "sleeper "; }, false, true);
    value.Set(1);
    EXPECT_EQ(std::exchange(calls, ""), "11 ");
    value.Set(2);
    EXPECT_EQ(std::exchange(calls, ""), "sleeper receiver 12 ");
    // An inactive component's listener is skipped like a destroyed one's, so only the listener
    // without a component hears of the change from 2 to 3.
    sleeper.Object().SetActive(false);
    receiver.Object().DestroyNow();
    value.Set(3);
    EXPECT_EQ(std::exchange(calls, ""), "23 ");
    value.RemoveListener(firstListener);
    value.Set(4);
    EXPECT_EQ(calls, "");
}
