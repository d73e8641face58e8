/*
 * Checks the stream operators by sending values through short chains and comparing all that was
 * heard as one string. `Hear` subscribes and collects the output in `Heard`, and `TakeHeard`
 * returns and empties it, so that a check covers only what came since the previous one. Time
 * stands still until a test begins a frame, and delayed values arrive when that frame resumes the
 * due waits. Further down, a hand-driven scheduler and a small coroutine cover delivery in a later
 * pass and waiting for a stream.
 */
#include "engine/flow/Operators.h"
#include "engine/flow/Property.h"
#include "engine/flow/Subject.h"

#include <string>

#include <gtest/gtest.h>

using namespace Engine;

namespace {

// Makes a value readable in `Heard`. A `Unit` has no content and becomes "*", and a `bool` becomes
// 0 or 1.
template <class T>
std::string Text(const T& value) {
    if constexpr (std::is_same_v<T, Unit>) {
        return "*";
    } else if constexpr (std::is_same_v<T, std::string>) {
        return value;
    } else {
        return std::to_string(value);
    }
}

struct OperatorsTest : testing::Test {
    Clocks Time;
    std::string Heard;

    void RunFrame(double seconds = 0.1) {
        Time.BeginFrame(seconds);
        Time.ResumeDueWaits();
    }
    // Appends each value to `Heard`, then "!" for a failure or "." for the end.
    template <class S>
    Subscription Hear(const S& stream) {
        return AsStream(stream).Subscribe([this](const auto& value) { Heard += Text(value); },
                                          [this](const std::exception_ptr&) { Heard += "!"; },
                                          [this] { Heard += "."; });
    }
    std::string TakeHeard() { return std::exchange(Heard, ""); }
};

const auto Broken = std::make_exception_ptr(std::runtime_error("broken"));
const auto Sum = [](int a, int b) { return a + b; };

}  // namespace

TEST_F(OperatorsTest, ValuesErrorsAndTheEndPassThroughAChain) {
    for (bool fails : {false, true}) {
        Subject<int> numbers;
        Subscription subscription =
            Hear(numbers | Where([](int n) { return n != 3; }) | DistinctUntilChanged() | Scan(0, Sum) |
                 Skip(1) | Select([](int n) { return Text(n) + " "; }));
        // `Where` drops the 3, which leaves 1 1 2 2 4. Without repetitions, that is 1 2 4, the
        // running sums are 1 3 7, and `Skip` drops the first of them.
        for (int n : {1, 1, 2, 3, 2, 4}) numbers.Next(n);
        if (fails)
            numbers.Fail(Broken);
        else
            numbers.Complete();
        EXPECT_EQ(TakeHeard(), fails ? "3 7 !" : "3 7 .");
        EXPECT_FALSE(subscription.IsActive());
    }
}

TEST_F(OperatorsTest, AFunctionThatThrowsEndsTheStream) {
    Subject<int> numbers;
    Subscription noTwos =
        Hear(numbers | Select([](int n) { return n == 2 ? throw std::runtime_error("two") : n; }));
    // The 2 becomes a failure for the observer. The chain then leaves its source, so the 3 isn't
    // heard.
    for (int n : {1, 2, 3}) numbers.Next(n);
    EXPECT_EQ(TakeHeard(), "1!");
    EXPECT_FALSE(numbers.HasObservers());
}

TEST_F(OperatorsTest, FirstLeavesItsSourceBeforeItSendsTheValue) {
    Subject<int> numbers;
    // The handler sends another value to its own source. As `First` has left already, the 2
    // reaches nobody. Otherwise, the handler would call itself again and again.
    Subscription first = (numbers | Select([](int n) { return n; }) | First()).Subscribe([&](int n) {
        EXPECT_FALSE(numbers.HasObservers());
        Heard += Text(n);
        numbers.Next(n + 1);
    });
    numbers.Next(1);
    EXPECT_EQ(TakeHeard(), "1");
    Property<int> current(7);
    // A property sends its current value at once, so this stream is over before `Hear` returns.
    Subscription now = Hear(current | First());
    EXPECT_EQ(TakeHeard(), "7.");
    EXPECT_FALSE(current.HasObservers());
}

TEST_F(OperatorsTest, StartWithAndPairwiseAddEarlierValues) {
    Subject<int> numbers;
    // The 0 serves as the previous value for the 1. Without it, the two numbers would form only
    // one pair.
    Subscription pairs = Hear(numbers | StartWith(0) | Pairwise() | Select([](const Pair<int>& pair) {
                                  return Text(pair.Previous) + Text(pair.Current) + " ";
                              }));
    for (int n : {1, 2}) numbers.Next(n);
    EXPECT_EQ(TakeHeard(), "01 12 ");
}

TEST_F(OperatorsTest, CombineLatestWaitsForAValueFromEachStream) {
    Subject<int> left;
    Property<std::string> right("a");
    ReadOnlyProperty<bool> fixed(true);
    Subscription combined = Hear(CombineLatest(left, right, fixed) |
                                 Select([](int l, const std::string& r, bool) { return Text(l) + r + " "; }));
    // Nothing is heard yet, because `left` has no value. Its 1 then meets the newest text, "b",
    // and the "a" is never heard.
    right.Set("b");
    left.Next(1);
    right.Set("c");
    left.Complete();
    EXPECT_EQ(TakeHeard(), "1b 1c ");
    // `left` has ended before, but its last value stayed in use. The end comes with the last open
    // stream, and the constant `fixed` doesn't hold it up.
    right.Complete();
    EXPECT_EQ(TakeHeard(), ".");

    Property<bool> one(true), two(false);
    Subscription combinedList = Hear(CombineLatest(std::vector<Stream<bool>>{one, two}) |
                                     Select([](const std::vector<bool>& on) { return on[0] && on[1]; }));
    // Both properties had a value from the start, so the 0 was heard on subscribing, and this
    // change adds the 1.
    two.Set(true);
    EXPECT_EQ(TakeHeard(), "01");
    // Without any streams, there is nothing to wait for: the end comes at once, without a value.
    Subscription combinedNone = Hear(CombineLatest(std::vector<Stream<int>>()) | Select([] { return 1; }));
    EXPECT_EQ(TakeHeard(), ".");
}

TEST_F(OperatorsTest, MergeSendsAllStreamsAndSwitchLatestTheNewest) {
    Subject<int> a, b;
    Subscription merged = Hear(Merge(a, b));
    a.Next(1);
    b.Next(2);
    // The merged stream goes on until `b` has ended, too.
    a.Complete();
    b.Next(3);
    b.Complete();
    EXPECT_EQ(TakeHeard(), "123.");

    Property<int> x(1), y(5);
    Property<ReadOnlyProperty<int>*> chosen;
    ReadOnlyProperty<int> readX = x, readY = y;
    // At first, nothing is chosen, so `p` is null and an empty stream takes its place, which adds
    // nothing to `Heard`.
    Subscription newest =
        Hear(chosen | Select([](ReadOnlyProperty<int>* p) { return p ? p->AsStream() : Stream<int>(); }) |
             SwitchLatest());
    chosen.Set(&readX);
    chosen.Set(&readY);
    // `y` is the newest stream now, so this 2 goes unheard. The 1 and the 5 were the current
    // values when their properties were chosen.
    x.Set(2);
    y.Set(6);
    EXPECT_EQ(TakeHeard(), "156");
    EXPECT_FALSE(x.HasObservers());
    newest.Dispose();
    EXPECT_FALSE(y.HasObservers() || chosen.HasObservers());
}

TEST_F(OperatorsTest, DebounceWaitsForQuiet) {
    Subject<int> numbers;
    Subscription debounced = Hear(numbers | Debounce(0.25, TimeKind::Real));
    // Stops the scaled time, so only real time can end the wait.
    Time.SetTimeScale(0);
    numbers.Next(1);
    RunFrame();
    RunFrame();
    // Just 0.2 s have passed since the 1, so the 2 replaces it and the 0.25 s start again. They
    // are over in the third frame from here, at 0.3 s.
    numbers.Next(2);
    RunFrame();
    RunFrame();
    EXPECT_EQ(TakeHeard(), "");
    RunFrame();
    EXPECT_EQ(TakeHeard(), "2");
    numbers.Next(3);
    // The end doesn't wait for quiet: it sends the pending 3 at once, and then itself.
    numbers.Complete();
    EXPECT_EQ(TakeHeard(), "3.");
}

TEST_F(OperatorsTest, DebouncesByFrames) {
    Subject<int> numbers;
    Subscription sameFrame = Hear(numbers | LastOfFrame());
    Subscription nextFrame =
        Hear(numbers | Debounce(1, TimeKind::Frames) | Select([](int n) { return n * 10; }));
    // The frame is begun by hand, because both values have to arrive inside it, before the waits
    // resume.
    Time.BeginFrame(0.1);
    numbers.Next(1);
    numbers.Next(2);
    Time.ResumeDueWaits();
    EXPECT_EQ(TakeHeard(), "2");
    // Replaces the 2 for which `nextFrame` was still waiting, so no 20 is heard. The next frame
    // brings 3 from one stream and 30 from the other.
    numbers.Next(3);
    RunFrame();
    EXPECT_EQ(TakeHeard(), "330");
}

TEST_F(OperatorsTest, ThrottleFirstDropsValuesDuringTheInterval) {
    Subject<int> numbers;
    Subscription throttled = Hear(numbers | ThrottleFirst(0.25));
    // The values come 0.1 s apart. The 0 passes and blocks the stream for 0.25 s, so the 3, at 0.3
    // s, is the next to pass. It blocks the 4 and the 5.
    for (int n = 0; n < 6; ++n) {
        numbers.Next(n);
        RunFrame();
    }
    EXPECT_EQ(TakeHeard(), "03");
}

TEST_F(OperatorsTest, LaterDelaysValuesAndTheEndUnlessItsObserverIsCut) {
    auto numbers = std::make_unique<Subject<int>>();
    Subscription delayed = Hear(*numbers | Later(0.15));
    Subscription dropped = Hear(*numbers | Later(0.15) | Select([](int) { return 9; }));
    numbers->Next(1);
    RunFrame();
    numbers->Next(2);
    // Destroying the source ends the stream while both values are still on their way. The 1 is due
    // at 0.15 s and the 2 at 0.25 s, so they arrive in the frames at 0.2 s and 0.3 s, and the end
    // follows the 2.
    numbers.reset();
    // Its waiting values are dropped with it, or a 9 would be heard.
    dropped.Dispose();
    RunFrame();
    EXPECT_EQ(TakeHeard(), "1");
    RunFrame();
    EXPECT_EQ(TakeHeard(), "2.");
}

TEST_F(OperatorsTest, TimersFireWhenDue) {
    Subscription once = Hear(Timer(0.15) | Select([] { return 1; }));
    Subscription often = Hear(Interval(0.2) | Select([] { return 2; }) | Take(2));
    Subscription frames = Hear(Timer(2, TimeKind::Frames) | Select([] { return 3; }));
    std::string all;
    for (int i = 0; i < 5; ++i) {
        // Slightly over 0.1 s, so that rounding can't delay a timer by a frame.
        RunFrame(0.101);
        all += TakeHeard() + "|";
    }
    // All three timers fire in the second frame, at 0.202 s: first the one that counts frames,
    // then those due at 0.15 s and 0.2 s. The fourth frame, at 0.404 s, brings the second value of
    // the interval, with which `Take` ends it.
    EXPECT_EQ(all, "|3.1.2||2.||");
    Subscription everyFrame = Hear(EveryFrame());
    for (int i = 0; i < 3; ++i) RunFrame();
    EXPECT_EQ(TakeHeard(), "***");
}

TEST_F(OperatorsTest, AnObserverMayEndItselfAndItsSourceFromItsHandler) {
    using Numbers = Stream<int>;
    const std::pair<const char*, std::function<Numbers(const Numbers&)>> operators[] = {
        {"none", [](const Numbers& upstream) { return upstream; }},
        {"Select", [](const Numbers& upstream) { return upstream | Select([](int n) { return n; }); }},
        {"Scan", [](const Numbers& upstream) { return upstream | Scan(0, Sum); }},
        {"First", [](const Numbers& upstream) { return upstream | First(); }},
        {"Debounce", [](const Numbers& upstream) { return upstream | Debounce(0); }},
        {"Later", [](const Numbers& upstream) { return upstream | Later(0); }},
        {"Merge", [](const Numbers& upstream) { return Merge(upstream, upstream); }},
        {"CombineLatest",
         [](const Numbers& upstream) {
             return CombineLatest(upstream, upstream) | Select([](int n, int) { return n; });
         }},
        {"SwitchLatest",
         [](const Numbers& upstream) {
             return upstream | Select([](int n) { return ReadOnlyProperty<int>(n); }) | SwitchLatest();
         }},
    };
    for (const auto& [name, apply] : operators) {
        // Covers both orders and each end alone. The handler reads its steps from this text. The
        // comma in ", observer" makes sure that the last step runs only if the observer comes
        // second.
        for (std::string endOrder : {"observer, source", "source, observer", "source", "observer"}) {
            auto numbers = std::make_unique<Subject<int>>();
            // Declared first, so that the handler can refer to it. A subject sends nothing on
            // subscribing, so `self` is assigned before the handler runs.
            Subscription self;
            self = apply(*numbers).Subscribe([&](int n) {
                Heard += Text(n);
                if (endOrder.starts_with("observer")) self.Dispose();
                if (endOrder.find("source") != std::string::npos) numbers.reset();
                if (endOrder.ends_with(", observer")) self.Dispose();
            });
            numbers->Next(1);
            // Gives the operators that wait, such as `Debounce` and `Later`, time to deliver.
            RunFrame();
            RunFrame();
            // `Merge` subscribes to the source twice, so "11" would mean that the second
            // subscription still got the value after the handler had ended one side.
            EXPECT_EQ(TakeHeard(), "1") << name << ": " << endOrder;
            // The source is left only if the observer ended alone. Then the whole chain must have
            // let go of it.
            if (numbers) {
                EXPECT_FALSE(numbers->HasObservers()) << name;
            }
        }
    }
}

TEST_F(OperatorsTest, AnObserverThatThrowsStopsNeitherTheTimerNorOthers) {
    auto throwError = [](auto&&) { throw std::runtime_error("observer"); };
    Subject<int> numbers;
    Subscription bad = Interval(0.1).Subscribe(throwError),
                 late = (numbers | Later(0.05)).Subscribe([&](int n) {
                     Heard += Text(n);
                     throw std::runtime_error("observer");
                 });
    Subscription good = Hear(Interval(0.1));
    // Both values are due in the first frame. The 2 must arrive although the handler throws at the
    // 1, and `good` must hear both ticks although `bad` throws at the same times.
    for (int n : {1, 2}) numbers.Next(n);
    for (int i = 0; i < 2; ++i) RunFrame(0.101);
    EXPECT_EQ(TakeHeard(), "12**");
    // When this test ends and destroys the clocks, a detached timer must end safely, too.
    Interval(1).Subscribe([] {}).Detach();
}

TEST_F(OperatorsTest, APropertyFollowsAStreamForAsLongAsItIsHeld) {
    Subject<int> numbers;
    {
        // The property holds 1 until the stream sends its first value.
        ReadOnlyProperty<int> latest = numbers | ToProperty(1);
        EXPECT_EQ(latest.Value(), 1);
        numbers.Next(2);
        EXPECT_EQ(latest.Value(), 2);
    }
    EXPECT_FALSE(numbers.HasObservers());
}

namespace {

// A scheduler whose passes run only when the test calls `Run`.
struct ManualScheduler : Scheduler {
    std::vector<std::pair<Held<Link>, void (*)(Link&)>> Queued;
    double Now() const override { return 0; }
    // Work given to either `Schedule` is dropped, so only what goes through `Queue` can be
    // delivered.
    void Schedule(std::function<void()>) override {}
    void Schedule(double, std::function<void()>) override {}
    void Queue(Held<Link> receiver, void (*deliver)(Link&)) override {
        Queued.emplace_back(receiver, deliver);
    }
    void Run() {
        // Uses an index and copies the entry, because a delivery may queue more and so move the
        // vector's contents. What is added during the pass still runs in it.
        for (std::size_t i = 0; i < Queued.size(); ++i) {
            auto [receiver, deliver] = Queued[i];
            if (!receiver->IsCut()) deliver(*receiver);
        }
        Queued.clear();
    }
};

// Takes the task by value, so that the coroutine owns it while it waits. The string must outlive
// the coroutine. A failure is written as its message.
Task<> Write(Task<int> number, std::string* heard) {
    try {
        *heard += Text(co_await number);
    } catch (const std::exception& error) {
        *heard += error.what();
    }
}

}  // namespace

TEST_F(OperatorsTest, ObserveOnDeliversEverythingInTheNextPass) {
    ManualScheduler scheduler;
    Subscription cut;
    {
        Subject<int> numbers;
        Subscription kept = Hear(numbers | ObserveOn(scheduler));
        cut = Hear(numbers | ObserveOn(scheduler));
        numbers.Next(1);
        numbers.Next(2);
        // Its two values are queued already, but a cut receiver is skipped in the pass, so only
        // `kept` is heard.
        cut.Dispose();
        numbers.Complete();
        EXPECT_EQ(TakeHeard(), "");
        scheduler.Run();
    }
    EXPECT_EQ(TakeHeard(), "12.");
}

TEST_F(OperatorsTest, ATaskWaitsForTheFirstOrTheLastValue) {
    Subject<int> numbers;
    // Both coroutines run up to their wait right here. Otherwise, they would miss the values sent
    // below.
    Task<> first = Write(First(numbers), &Heard), last = Write(Last(numbers), &Heard);
    { Task<> dropped = Write(First(numbers), &Heard); }
    // `first` finishes at the 1, while `last` has to wait for the end. The dropped task writes
    // nothing, or there would be a second 1.
    for (int n : {1, 2, 3}) numbers.Next(n);
    EXPECT_EQ(TakeHeard(), "1");
    numbers.Complete();
    EXPECT_EQ(TakeHeard(), "3");
    // The stream is already over, so the wait fails at once instead of lasting forever.
    Task<> empty = Write(First(numbers), &Heard);
    EXPECT_EQ(TakeHeard(), "the stream ended without a value");
}
