/*
 * Tests how tasks start, wait, end, fail and get their results from promises and worker threads.
 * The coroutines write to a shared string as they go, so its text shows both what ran and in which
 * order. A task runs at once up to its first real wait, and RunFrame then resumes the waits that
 * are due. Tasks belong either to a local variable or to a Disposables, and dropping them ends
 * them early.
 */
#include "engine/base/Log.h"
#include "engine/flow/Clocks.h"
#include "engine/flow/Disposables.h"
#include "engine/flow/Promise.h"
#include "engine/flow/Stream.h"
#include "engine/flow/Task.h"
#include "engine/flow/Workers.h"

#include <gtest/gtest.h>

using namespace Engine;

namespace {

// Adds "~" when the coroutine that holds it is destroyed, by finishing, by an error or by being
// dropped.
struct EndMark {
    std::string* Text;
    ~EndMark() { *Text += "~"; }
};

struct TaskTest : testing::Test {
    Clocks Time;
    std::string Output;
    void RunFrame(double seconds = 0.1) {
        Time.BeginFrame(seconds);
        Time.ResumeDueWaits();
    }
};

Task<int> Answer() { co_return 42; }

Task<> WriteAnswerAndYield(std::string* output) {
    *output += std::to_string(co_await Answer());
    co_await Yield();
    *output += "+";
}

Task<> ClearOwnerWhileRunning(Disposables* owner, std::string* output) {
    EndMark mark{output};
    co_await Yield();
    // Drops the outer task, which owns this one, while this one is running. The code goes on to
    // its next wait and ends there.
    owner->Clear();
    *output += "on";
    co_await Yield();
    *output += "never";
}

// Takes the inner task by value, so the inner task belongs to this coroutine and is dropped with
// it.
Task<> AwaitInner(Task<> inner, std::string* output) {
    EndMark mark{output};
    co_await inner;
}

// The promise is passed by value, yet setting the caller's copy resumes this wait, because copies
// share one state.
Task<> WriteResultOf(Promise<int> promise, std::string* output) {
    *output += std::to_string(co_await promise);
}

Task<> YieldAndThrow() {
    co_await Yield();
    throw std::runtime_error("broken");
}

Task<> WriteAfterDelay(double seconds, TimeKind kind, std::string* output, const char* name) {
    co_await Delay(seconds, kind);
    *output += name;
}

}  // namespace

TEST_F(TaskTest, RunsToItsFirstRealWaitAndGoesOnInTheNextFrame) {
    Task<> task = WriteAnswerAndYield(&Output);
    EXPECT_EQ(Output, "42");
    RunFrame();
    EXPECT_EQ(Output, "42+");
    EXPECT_TRUE(task.IsDone());
}

TEST_F(TaskTest, ATaskThatDropsItselfEndsAtItsNextWait) {
    Disposables owner;
    owner.Run(AwaitInner(ClearOwnerWhileRunning(&owner, &Output), &Output));
    RunFrame();
    // Each "~" is the end of a task: the outer one ends at once, the inner one at its next wait.
    EXPECT_EQ(Output, "~on~");
    // A second frame shows that nothing is left waiting that could still write "never".
    RunFrame();
    EXPECT_EQ(Output, "~on~");
}

TEST_F(TaskTest, AnErrorInNestedTasksIsLoggedOnce) {
    std::string logged;
    int listener = Log::Listen([&](const LogLine& line) { logged += line.Text; });
    Disposables owner;
    owner.Run(AwaitInner(YieldAndThrow(), &Output), "saving");
    RunFrame();
    Log::StopListening(listener);
    // The error passes through both tasks, but only the owner logs it, under the name given to
    // Run.
    EXPECT_EQ(logged, "saving: broken");
    EXPECT_EQ(Output, "~");
}

TEST_F(TaskTest, SettlingAPromiseResumesAllItsWaitersAtOnce) {
    Promise<int> promise;
    Task<> a = WriteResultOf(promise, &Output), b = WriteResultOf(promise, &Output);
    { Task<> dropped = WriteResultOf(promise, &Output); }
    EXPECT_TRUE(promise.Set(7));
    EXPECT_FALSE(promise.Set(8));
    // The promise is already settled, so this task writes 7 without waiting. With `a` and `b` that
    // makes three; the dropped waiter adds nothing.
    Task<> late = WriteResultOf(promise, &Output);
    EXPECT_EQ(Output, "777");
}

TEST_F(TaskTest, OnlyRealTimeContinuesDuringAPause) {
    Task<> game = WriteAfterDelay(0.25, TimeKind::Game, &Output, "game");
    Task<> real = WriteAfterDelay(0.25, TimeKind::Real, &Output, "real");
    Time.SetTimeScale(0);
    // Three frames of 0.1 make 0.3 seconds, enough for the real delay of 0.25, while game time
    // stays at 0.
    for (int i = 0; i < 3; ++i) RunFrame();
    EXPECT_EQ(Output, "real");
    Time.SetTimeScale(1);
    for (int i = 0; i < 3; ++i) RunFrame();
    EXPECT_EQ(Output, "realgame");
}

TEST_F(TaskTest, ResultsReachTheMainThreadUnlessTheTaskIsDropped) {
    for (Workers::Mode mode : {Workers::Mode::Threads, Workers::Mode::Repeatable}) {
        Workers workers(mode);
        {
            Task<int> dropped = RunOnWorker([] { return 1; });
        }
        Task<int> kept = RunOnWorker([] { return 5; });
        // Even if the worker has finished, the result arrives only through DeliverResults, so the
        // task can't be done yet.
        EXPECT_FALSE(kept.IsDone());
        while (!kept.IsDone()) workers.DeliverResults();
        EXPECT_EQ(kept.operator co_await().await_resume(), 5);
    }
}
