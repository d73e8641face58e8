/*
 * Tests the functions that combine or limit tasks: WhenAll, WithTimeLimit and UntilCancelled. The
 * small coroutines below wait a number of frames and then return, throw or count their own end,
 * and RunFrame moves the clock that wakes them. Tasks start when they are called, so a test
 * creates them, runs frames and then reads the results.
 */
#include "engine/flow/TaskCombinators.h"

#include <cmath>
#include <string>

#include <gtest/gtest.h>

using namespace Engine;

namespace {

struct TaskCombinatorsTest : testing::Test {
    Clocks Time;
    void RunFrame(double seconds = 0.1) {
        Time.BeginFrame(seconds);
        Time.ResumeDueWaits();
    }
};

// Lives inside a coroutine, so its destructor counts the end whether the coroutine finishes or is
// dropped while waiting.
struct EndCounter {
    int* Count;
    ~EndCounter() { ++*Count; }
};

Task<int> ReturnAfter(int frames, int number) {
    co_await DelayFrames(frames);
    if (number < 0) throw std::runtime_error("negative");
    co_return number;
}

Task<> WaitAndCountEnd(int frames, int* endCount) {
    EndCounter counter{endCount};
    co_await DelayFrames(frames);
}

template <class T>
T Result(const Task<T>& task) {
    // Reads the result outside a coroutine and rethrows the task's error, if any. The task must be
    // done.
    return task.operator co_await().await_resume();
}

template <class T>
std::vector<T> ListOf(T first, T second) {
    // An initializer list would copy the tasks, so they are moved in one by one.
    std::vector<T> tasks;
    tasks.push_back(std::move(first));
    tasks.push_back(std::move(second));
    return tasks;
}

}  // namespace

TEST_F(TaskCombinatorsTest, WhenAllRunsTasksTogetherAndThrowsOnceAllHaveEnded) {
    Task<std::vector<int>> good = WhenAll(ListOf(ReturnAfter(2, 1), ReturnAfter(1, 2)));
    // The first task fails in frame 1, but the error is held back until the second ends in frame
    // 2.
    Task<std::vector<int>> bad = WhenAll(ListOf(ReturnAfter(1, -1), ReturnAfter(2, 2)));
    RunFrame();
    EXPECT_FALSE(good.IsDone() || bad.IsDone());
    RunFrame();
    EXPECT_EQ(Result(good), (std::vector<int>{1, 2}));
    EXPECT_THROW(Result(bad), std::runtime_error);
}

TEST_F(TaskCombinatorsTest, ATimeLimitUsesRealTimeAndIsNotAnError) {
    Time.SetTimeScale(0);
    int endCount = 0;
    // The limit passes in the second frame, as 0.1 < 0.15 < 0.2, although game time stands still.
    Task<bool> late = WithTimeLimit(WaitAndCountEnd(9, &endCount), 0.15);
    Task<std::optional<int>> inTime = WithTimeLimit(ReturnAfter(2, 7), HUGE_VAL);
    // A wait of 0 frames doesn't suspend, so the task is done before its limit of 0 can count.
    Task<std::optional<int>> atOnce = WithTimeLimit(ReturnAfter(0, 8), 0);
    EXPECT_EQ(Result(atOnce), 8);
    RunFrame();
    EXPECT_FALSE(late.IsDone());
    RunFrame();
    EXPECT_FALSE(Result(late));
    EXPECT_EQ(endCount, 1);
    EXPECT_EQ(Result(inTime), 7);
}

TEST_F(TaskCombinatorsTest, CancellingATokenEndsWaitsOnLinkedTokens) {
    auto one = std::make_unique<CancellationSource>();
    CancellationSource other;
    CancellationSource linked({one->Token(), other.Token()});
    Task<std::optional<int>> wait = UntilCancelled(ReturnAfter(5, 1), linked.Token());
    RunFrame();
    EXPECT_FALSE(wait.IsDone() || linked.Token().IsCancelled());
    // Destroying a source cancels its token. The waiting task ends within this call, without
    // another frame.
    one.reset();
    EXPECT_TRUE(linked.Token().IsCancelled());
    EXPECT_FALSE(other.Token().IsCancelled());
    EXPECT_EQ(Result(wait), std::nullopt);
    EXPECT_EQ(Result(UntilCancelled(ReturnAfter(1, 1), linked.Token())), std::nullopt);
}
