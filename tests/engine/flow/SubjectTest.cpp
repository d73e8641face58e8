#include "engine/flow/Disposables.h"
#include "engine/flow/Property.h"
#include "engine/flow/Subject.h"

#include <gtest/gtest.h>

using namespace Engine;

TEST(Subject, ObserversMayComeAndGoWhileToldAndEndTheSubjectItself) {
    auto subject = std::make_unique<Subject<int>>();
    std::vector<std::string> heard;
    Disposables disposables;
    Subscription second;
    subject
        ->Subscribe([&](int value) {
            heard.push_back("a" + std::to_string(value));
            if (value == 1) {
                second.Dispose();
                subject->Subscribe([&](int v) { heard.push_back("c" + std::to_string(v)); })
                    .AddTo(disposables);
            }
            if (value == 2) subject.reset();
        })
        .AddTo(disposables);
    second = subject->Subscribe([&](int value) { heard.push_back("b" + std::to_string(value)); });
    subject->Next(1);
    subject->Next(2);
    EXPECT_EQ(heard, (std::vector<std::string>{"a1", "a2"}));
}

TEST(Subject, WhoeverComesAfterTheEndIsToldHowItEnded) {
    Subject<int> subject;
    subject.Fail(std::make_exception_ptr(std::runtime_error("lost")));
    std::string told;
    subject.Subscribe([](int) {}, [&](std::exception_ptr) { told = "failed"; }, [&] { told = "done"; })
        .Detach();
    EXPECT_EQ(told, "failed");
}

TEST(Property, TellsThePresentThenOnlyChangesAndNeverAnOldValueLast) {
    Property<int> property(1);
    std::vector<int> heard;
    Subscription first = property.Subscribe([&](int value) {
        if (value == 2) property.Set(3);
    });
    Subscription last = property.Subscribe([&](int value) { heard.push_back(value); });
    property.Set(1);
    property.Set(2);
    EXPECT_EQ(heard.front(), 1);
    EXPECT_EQ(heard.back(), 3);
}

// The value would go from under the feet of whoever is told.
TEST(Property, AnObserverMayTakeAwayTheValueThatItIsTold) {
    Property<std::shared_ptr<int>> property(std::make_shared<int>(1));
    std::vector<int> heard;
    auto take = [&](const std::shared_ptr<int>& value) {
        if (!value) return;
        property.Set(nullptr);
        heard.push_back(value ? *value : 0);
    };
    Subscription first = property.Subscribe(take);
    property.Set(std::make_shared<int>(2));
    EXPECT_EQ(heard, (std::vector<int>{1, 2}));
}
