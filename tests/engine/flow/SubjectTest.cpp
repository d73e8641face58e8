/*
 * Checks how Subject, Property and Command pass values, errors and endings to their observers,
 * above all when a handler interferes with the sending that called it. Handlers capture the test's
 * locals by reference and record what they hear, and the assertions read those records right after
 * the calls, with no frame to wait for. The failure tests also listen to the log, which isn't tied
 * to one subject, so they remove their listener at the end.
 */
#include "engine/base/Log.h"
#include "engine/flow/Clocks.h"
#include "engine/flow/Command.h"
#include "engine/flow/Disposables.h"
#include "engine/flow/Operators.h"
#include "engine/flow/Subject.h"

#include <gtest/gtest.h>

using namespace Engine;

TEST(Subject, ObserversMayJoinLeaveAndDestroyTheSubjectWhileItSends) {
    auto subject = std::make_unique<Subject<int>>();
    std::vector<std::string> heard;
    Disposables disposables;
    // Declared before the first handler so that the handler can capture it; it is filled in before
    // the first value is sent.
    Subscription second;
    subject
        ->Subscribe([&](int value) {
            heard.push_back("a" + std::to_string(value));
            if (value == 1) {
                second.Dispose();
                subject->Subscribe([&](int v) { heard.push_back("c" + std::to_string(v)); })
                    .AddTo(disposables);
            }
            // This destroys the subject inside its own Next call, so the sending has to stop here.
            // `c` comes after `a` and therefore never hears 2.
            if (value == 2) subject.reset();
        })
        .AddTo(disposables);
    second = subject->Subscribe([&](int value) { heard.push_back("b" + std::to_string(value)); });
    subject->Next(1);
    subject->Next(2);
    // Observer `a` removes `b` and adds `c` during the first value, and destroys the subject during the
    // second.
    EXPECT_EQ(heard, (std::vector<std::string>{"a1", "a2"}));
}

TEST(Subject, LateObserversGetTheError) {
    Subject<int> subject;
    subject.Fail(std::make_exception_ptr(std::runtime_error("lost")));
    std::string ending;
    // The error came before anyone listened, so Subscribe itself has to call the error handler,
    // and the end handler must stay silent.
    subject.Subscribe([](int) {}, [&](std::exception_ptr) { ending = "failed"; }, [&] { ending = "done"; })
        .Detach();
    EXPECT_EQ(ending, "failed");
}

namespace {

// The handler sits in a named method because the log is expected to give that name as the source
// of the failure. It throws for 1 only, so other values make a frame without a failure.
struct Owner {
    static Subscription SubscribeFaultyHandler(const Stream<int>& stream) {
        return stream.Subscribe([](int value) {
            if (value == 1) throw std::runtime_error("on purpose");
        });
    }
};

}  // namespace

TEST(Subject, AHandlerThatThrowsDoesNotAffectOthers) {
    std::vector<std::string> logged;
    int listener = Log::Listen([&](const LogLine& line) { logged.push_back(line.Text); });
    Subject<int> subject;
    Property<int> property(1);
    Command<int> command;
    for (const Stream<int>& stream : {Stream<int>(subject), Stream<int>(property), Stream<int>(command)}) {
        int heard = 0;
        bool hasEnded = false;
        // Cleared before subscribing, because the property sends its value of 1, and so makes the
        // handler throw, during Subscribe itself.
        logged.clear();
        Subscription faulty = Owner::SubscribeFaultyHandler(stream);
        Subscription healthy = stream.Subscribe([&](int value) { heard += value; });
        // First() ends the stream after one value, and that end has to arrive even though the
        // value handler threw.
        Subscription first = (stream | First())
                                 .Subscribe([](int) { throw std::runtime_error("on purpose"); },
                                            [](const std::exception_ptr&) {}, [&] { hasEnded = true; });
        subject.Next(1);
        property.Publish(1);
        command.Execute(1);
        EXPECT_GE(heard, 1);
        EXPECT_TRUE(hasEnded);
        EXPECT_TRUE(faulty.IsActive());
        ASSERT_FALSE(logged.empty());
        // The log names the method that contains the faulty handler.
        EXPECT_EQ(logged.front(), "Owner::SubscribeFaultyHandler: on purpose");
    }
    Log::StopListening(listener);
}

TEST(Subject, AFailureRepeatedInEachFrameIsLoggedOnce) {
    int logCount = 0;
    int listener = Log::Listen([&](const LogLine&) { ++logCount; });
    Clocks clocks;
    Subject<int> subject;
    Subscription faulty = Owner::SubscribeFaultyHandler(subject);
    // Each value is sent in a frame of its own, because the log tells a repeated failure from a
    // new one by counting frames.
    auto runFrames = [&](int frames, int value) {
        for (int i = 0; i < frames; ++i) {
            clocks.BeginFrame(0.02);
            subject.Next(value);
        }
    };
    runFrames(200, 1);
    EXPECT_EQ(logCount, 1);
    // A failure that comes back after 10 or more frames without it is logged again.
    runFrames(20, 0);
    runFrames(200, 1);
    EXPECT_EQ(logCount, 2);
    Log::StopListening(listener);
}

TEST(Property, SendsTheCurrentValueFirstAndTheNewestLast) {
    Property<int> property(1);
    std::vector<int> heard;
    Subscription first = property.Subscribe([&](int value) {
        // Sets 3 while 2 is still being sent. Whether or not `last` hears 2, it must not hear it
        // after 3.
        if (value == 2) property.Set(3);
    });
    Subscription last = property.Subscribe([&](int value) { heard.push_back(value); });
    property.Set(1);
    property.Set(2);
    EXPECT_EQ(heard.front(), 1);
    EXPECT_EQ(heard.back(), 3);
}

TEST(Property, SettingItFromAnEndHandlerStillEndsAllObservers) {
    Property<int> property(1);
    bool hasEnded = false;
    auto ignore = [](const auto&) {};
    // Sets a value in the middle of Complete, before `last` has been told of the end.
    Subscription first = property.Subscribe(ignore, ignore, [&] { property.Set(2); });
    Subscription last = property.Subscribe(ignore, ignore, [&] { hasEnded = true; });
    property.Complete();
    EXPECT_TRUE(hasEnded);
}

// The old value must not be destroyed while its observer is still using it.
TEST(Property, AnObserverMayReplaceTheValueItIsHandling) {
    Property<std::shared_ptr<int>> property(std::make_shared<int>(1));
    std::vector<int> heard;
    auto replaceAndRecord = [&](const std::shared_ptr<int>& value) {
        if (!value) return;
        // `value` refers to what the property sent, so this replaces it while the handler still
        // holds the reference. The nested call with null returns at the check above.
        property.Set(nullptr);
        // Records 0 if the replacement reached the old value. Otherwise subscribing records 1 and
        // the later Set records 2.
        heard.push_back(value ? *value : 0);
    };
    Subscription first = property.Subscribe(replaceAndRecord);
    property.Set(std::make_shared<int>(2));
    EXPECT_EQ(heard, (std::vector<int>{1, 2}));
}
