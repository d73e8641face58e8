/*
 * Tests stream operators by feeding a source and comparing what a recorder has collected. Where
 * time matters, the test moves the clocks itself with `BeginFrame`, so nothing waits and the
 * results don't depend on the machine's speed.
 */
#include "game/app/ObservableTypeFilter.h"
#include "game/app/StreamOperators.h"

#include <gmock/gmock.h>

using namespace Quarro;
using testing::ElementsAre;

namespace {

// Records a stream's values.
template <class T>
struct StreamRecorder {
    // The callback keeps `this`, so a recorder has to stay where it was built.
    explicit StreamRecorder(const Stream<T>& stream)
        : Recording(stream.Subscribe([this](const T& value) { Values.push_back(value); })) {}
    // Declared before `Recording`, because a stream may deliver values while it is being
    // subscribed to.
    std::vector<T> Values;
    Subscription Recording;
};

struct Event {
    virtual ~Event() = default;
};
struct Step : Event {};
struct LoudStep : Step {};

}  // namespace

TEST(StreamOperatorsTest, PairsStartFromTheDefault) {
    Subject<int> source;
    StreamRecorder<Pair<int>> recorder(source | PairWithPrevious());
    for (int value : {1, 2, 3}) source.Next(value);
    EXPECT_THAT(recorder.Values, ElementsAre(Pair<int>{0, 1}, Pair<int>{1, 2}, Pair<int>{2, 3}));
}

TEST(StreamOperatorsTest, EachChangeOfAListIsReportedOnce) {
    ObservableList<int> list({1, 2});
    StreamRecorder<Unit> recorder(ObserveAnyChange(list));
    EXPECT_EQ(recorder.Values.size(), 0u);
    // The list goes from 1 2 to 1 2 3, 5 2 3, 2 3 5, 2 3 and empty: five changes, five reports.
    list.Add(3);
    list.Replace(0, 5);
    list.Move(0, 2);
    list.Remove(5);
    list.Clear();
    EXPECT_EQ(recorder.Values.size(), 5u);
}

TEST(StreamOperatorsTest, OnlyTheFirstValueOfABurstPasses) {
    Clocks clocks;
    Subject<int> source;
    StreamRecorder<int> recorder(source | ThrottleFirstContinuous(0.05));
    int now = 0;
    // These are points in time, so the frames last 0, 20, 20, 20 and 140 milliseconds. The value
    // at 60 is dropped although 50 have passed since the one at 0, because dropped values prolong
    // the burst too. Only the gap before 200 is long enough to end it.
    for (int milliseconds : {0, 20, 40, 60, 200}) {
        clocks.BeginFrame((milliseconds - std::exchange(now, milliseconds)) / 1000.0);
        source.Next(milliseconds);
    }
    EXPECT_THAT(recorder.Values, ElementsAre(0, 200));
    EXPECT_THROW(ThrottleFirstContinuous(-1, TimeKind::Frames), std::out_of_range);
}

TEST(StreamOperatorsTest, EventsAreThrottledByTheirExactClass) {
    Clocks clocks;
    clocks.SetTimeScale(0);
    ObservableTypeFilter filter;
    filter.SetMinDelay<Step>(1);
    Step step;
    LoudStep loudStep;
    Subject<const Event*> source;
    StreamRecorder<const Event*> recorder(source | FilterByType(filter));

    // A dropped event does not make the next one wait longer.
    for (double seconds : {0.0, 0.5, 0.75}) {
        // The frames end at 0, 0.5 and 1.25 seconds. `step` is dropped at 0.5 and passes at 1.25,
        // counted from its last pass at 0. `loudStep` has no delay of its own and passes each
        // time, and null never does. The time scale of 0 plays no part.
        clocks.BeginFrame(seconds);
        for (const Event* event : {static_cast<const Event*>(&step), static_cast<const Event*>(&loudStep)}) {
            source.Next(event);
        }
        source.Next(nullptr);
    }
    EXPECT_THAT(recorder.Values, ElementsAre(&step, &loudStep, &loudStep, &step, &loudStep));
    // Setting a new minimum delay doesn't forget when the last event passed.
    filter.SetMinDelay<Step>(2);
    EXPECT_FALSE(filter.PassThrough(&step));
    filter.Reset();
    EXPECT_TRUE(filter.PassThrough(&step));
}
