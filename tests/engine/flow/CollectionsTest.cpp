/*
 * Checks which changes the observable list and map report, and how a replaying subject treats late
 * subscribers. The handlers of a test append short codes to one shared string, so a single
 * comparison at the end covers the content, the number and the order of all reports.
 */
#include "engine/flow/ObservableList.h"
#include "engine/flow/ObservableMap.h"
#include "engine/flow/ReplaySubject.h"

#include <string>

#include <gtest/gtest.h>

using namespace Engine;

namespace {

std::string Digits(int number) { return std::to_string(number); }

}  // namespace

TEST(ObservableList, ReportsEachKindOfChange) {
    ObservableList<std::string> list({"a"});
    std::string heard;
    // For example, "+1c#2 " means that "c" was added at index 1, and that the count then became 2.
    Subscription subscriptions[] = {
        list.Added().Subscribe([&](const auto& item) { heard += "+" + Digits(item.Index) + item.Value; }),
        list.Removed().Subscribe([&](const auto& item) { heard += "-" + Digits(item.Index) + item.Value; }),
        list.Replaced().Subscribe([&](const auto& item) { heard += "=" + item.Old + item.New; }),
        list.Moved().Subscribe([&](const auto& item) { heard += ">" + Digits(item.From) + Digits(item.To); }),
        list.Cleared().Subscribe([&] { heard += "reset"; }),
        list.CountChanged().Subscribe([&](int count) { heard += "#" + Digits(count) + " "; }),
    };
    list.Add("c");
    list.Insert(1, "b");
    // Turns a, b, c into b, c, a. The second index is the item's final place. The count stays the
    // same, so it isn't reported.
    list.Move(0, 2);
    // Replacing a value with an equal one is reported, too, as "=bb".
    list.Replace(0, "b");
    EXPECT_TRUE(list.Remove("c"));
    EXPECT_FALSE(list.Remove("c"));
    EXPECT_EQ(std::vector<std::string>(list.begin(), list.end()), (std::vector<std::string>{"b", "a"}));
    list.Clear();
    // Clearing an empty list still reports the reset, but no count, because that was 0 already.
    list.Clear();
    EXPECT_EQ(heard, "+1c#2 +1b#3 >02=bb-1c#2 reset#0 reset");
}

TEST(ObservableMap, ReportsEachKindOfChangeAndKeepsInsertionOrder) {
    ObservableMap<std::string, int> map;
    std::string heard;
    Subscription subscriptions[] = {
        map.Added().Subscribe([&](const auto& item) { heard += "+" + item.Key + Digits(item.Value); }),
        map.Removed().Subscribe([&](const auto& item) { heard += "-" + item.Key + Digits(item.Value); }),
        map.Replaced().Subscribe(
            [&](const auto& item) { heard += "=" + item.Key + Digits(item.Old) + Digits(item.New); }),
        map.Cleared().Subscribe([&] { heard += "reset"; }),
        map.CountChanged().Subscribe([&](int count) { heard += "#" + Digits(count) + " "; }),
    };
    map.Set("z", 1);
    map.Set("a", 2);
    // Setting an equal value counts as a replacement, "=z11", and "z" keeps its first place in the
    // order.
    map.Set("z", 1);
    map.Set("m", 3);
    EXPECT_TRUE(map.Remove("a"));
    EXPECT_FALSE(map.Remove("a"));
    std::string keys;
    for (const auto& item : map) keys += item.Key;
    EXPECT_EQ(keys, "zm");
    ASSERT_NE(map.Find("m"), nullptr);
    EXPECT_EQ(*map.Find("m"), 3);
    map.Clear();
    // `Find` returns null for a missing key.
    EXPECT_EQ(map.Find("m"), nullptr);
    EXPECT_EQ(heard, "+z1#1 +a2#2 =z11+m3#3 -a2#2 reset#0 ");
}

TEST(ReplaySubject, ReplaysAllValuesInOrderToLateSubscribers) {
    ReplaySubject<int> subject;
    subject.Next(1);
    subject.Next(2);
    std::string heard;
    // The handler sends the 3 while the replay is still at the 1. It must arrive once, and after
    // the 2.
    Subscription beforeEnd = subject.Subscribe([&](int value) {
        heard += Digits(value);
        if (value == 1) subject.Next(3);
    });
    EXPECT_EQ(heard, "123");
    subject.Complete();
    // Even after the end, a new subscriber gets all three values first and the end last. Only this
    // subscriber has a handler for the end, so there is one dot.
    subject
        .Subscribe([&](int value) { heard += Digits(value); }, [](const std::exception_ptr&) {},
                   [&] { heard += "."; })
        .Detach();
    EXPECT_EQ(heard, "123123.");
}
