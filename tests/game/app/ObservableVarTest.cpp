#include "engine/scene/Loop.h"
#include "game/app/ObservableVar.h"

#include <gtest/gtest.h>

using namespace Corvane;
using Corvane::SDK::Utils::ObservableVar;

namespace {

class Ear : public ComponentOf<Ear> {};

}  // namespace

TEST(ObservableVar, TellsLastFirstAndForgetsListenersWithTheirComponents) {
    Loop game(Workers::Mode::Repeatable);
    Ear& ear = game.GetWorld().Scene().AddChild("ear").Add<Ear>();
    Ear& sleeper = game.GetWorld().Scene().AddChild("sleeper").Add<Ear>();
    ObservableVar<int> value(1);
    std::string told;
    int first = value.AddListener(
        [&](int was, int is) { told += std::to_string(was) + std::to_string(is) + " "; }, true);
    value.AddListener(ear, [&](int, int) { told += "ear "; });
    value.AddListener(
        sleeper, [&](int, int) { told += "sleeper "; }, false, true);
    value.Set(1);
    EXPECT_EQ(std::exchange(told, ""), "11 ");
    value.Set(2);
    EXPECT_EQ(std::exchange(told, ""), "sleeper ear 12 ");
    sleeper.Object().SetActive(false);
    ear.Object().DestroyNow();
    value.Set(3);
    EXPECT_EQ(std::exchange(told, ""), "23 ");
    value.RemoveListener(first);
    value.Set(4);
    EXPECT_EQ(told, "");
}
