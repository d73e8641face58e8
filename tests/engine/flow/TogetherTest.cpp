/*
 * Tests joining tasks, giving them a time limit and ending them through cancellation tokens. Each
 * test starts its tasks, steps the fixture's clock frame by frame and checks after which frame a
 * task is done. Results are read directly from the finished tasks, so errors appear as exceptions
 * in the test itself.
 */
#include "engine/flow/Together.h"

#include <cmath>
#include <string>

#include <gtest/gtest.h>

using namespace Engine;

namespace {

struct TogetherTest : testing::Test {
    Clocks Time;
    void RunFrame(double seconds = 0.1) {
        // The frame has to begin first, because it moves the time by which ResumeDue decides which
        // waits are over.
        Time.BeginFrame(seconds);
        Time.ResumeDue();
    }
};

struct EndCount {
    int* Count;
    ~EndCount() { ++*Count; }
};

Task<int> NumberAfter(int frames, int number) {
    co_await Frames(frames);
    // A negative number makes the task fail, but only after its wait, so the failure happens
    // inside a frame.
    if (number < 0) throw std::runtime_error("negative");
    co_return number;
}

Task<> CountsItsEnd(int frames, int* ended) {
    EndCount count{ended};
    co_await Frames(frames);
}

template <class T>
T Result(const Task<T>& task) {
    return task.operator co_await().await_resume();
}

template <class T>
std::vector<T> ListOf(T first, T second) {
    std::vector<T> tasks;
    tasks.push_back(std::move(first));
    tasks.push_back(std::move(second));
    return tasks;
}

}  // namespace

TEST_F(TogetherTest, WhenAllRunsTasksTogetherAndThrowsOnceAllHaveEnded) {
    // The second task finishes first, yet the results keep the order of the list: 1, then 2.
    Task<std::vector<int>> good = WhenAll(ListOf(NumberAfter(2, 1), NumberAfter(1, 2)));
    Task<std::vector<int>> bad = WhenAll(ListOf(NumberAfter(1, -1), NumberAfter(2, 2)));
    RunFrame();
    EXPECT_FALSE(good.IsDone() || bad.IsDone());
    RunFrame();
    EXPECT_EQ(Result(good), (std::vector<int>{1, 2}));
    EXPECT_THROW(Result(bad), std::runtime_error);
}

TEST_F(TogetherTest, ATimeLimitUsesRealTimeAndIsNotAnError) {
    Time.SetTimeScale(0);
    int ended = 0;
    Task<bool> late = WithTimeLimit(CountsItsEnd(9, &ended), 0.15);
    // An infinite limit never passes, so the task's own two frames decide when it ends.
    Task<std::optional<int>> inTime = WithTimeLimit(NumberAfter(2, 7), HUGE_VAL);
    Task<std::optional<int>> atOnce = WithTimeLimit(NumberAfter(0, 8), 0);
    EXPECT_EQ(Result(atOnce), 8);
    RunFrame();
    EXPECT_FALSE(late.IsDone());
    RunFrame();
    EXPECT_FALSE(Result(late));
    // The task needed nine frames, so after two this one end can only come from the time limit,
    // which drops it.
    EXPECT_EQ(ended, 1);
    EXPECT_EQ(Result(inTime), 7);
}

TEST_F(TogetherTest, CancellingATokenEndsWaitsOnLinkedTokens) {
    auto window = std::make_unique<CancellationSource>();
    CancellationSource other;
    // Cancelled as soon as either source is; cancelling doesn't spread back to `other`.
    CancellationSource linked({window->Token(), other.Token()});
    Task<std::optional<int>> wait = UntilCancelled(NumberAfter(5, 1), linked.Token());
    RunFrame();
    EXPECT_FALSE(wait.IsDone() || linked.Token().IsCancelled());
    window.reset();
    EXPECT_TRUE(linked.Token().IsCancelled());
    EXPECT_FALSE(other.Token().IsCancelled());
    EXPECT_EQ(Result(wait), std::nullopt);
    // The token is already cancelled, so the result is empty at once, without running a frame.
    EXPECT_EQ(Result(UntilCancelled(NumberAfter(1, 1), linked.Token())), std::nullopt);
}
