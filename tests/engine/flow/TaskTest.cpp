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

struct Mark {
    std::string* Text;
    ~Mark() { *Text += "~"; }
};

struct TaskTest : testing::Test {
    Clocks Time;
    std::string Said;
    void Frame(double seconds = 0.1) {
        Time.BeginFrame(seconds);
        Time.ResumeDue();
    }
};

Task<int> Answer() { co_return 42; }

Task<> RunsAtOnce(std::string* said) {
    *said += std::to_string(co_await Answer());
    co_await NextFrame();
    *said += "+";
}

Task<> DropsItself(Disposables* owner, std::string* said) {
    Mark mark{said};
    co_await NextFrame();
    owner->Clear();
    *said += "on";
    co_await NextFrame();
    *said += "never";
}

Task<> Outer(Task<> inner, std::string* said) {
    Mark mark{said};
    co_await inner;
}

Task<> WaitFor(Promise<int> promise, std::string* said) { *said += std::to_string(co_await promise); }

Task<> Throws() {
    co_await NextFrame();
    throw std::runtime_error("broken");
}

Task<> Sleeps(double seconds, TimeKind kind, std::string* said, const char* name) {
    co_await Delay(seconds, kind);
    *said += name;
}

}  // namespace

TEST_F(TaskTest, RunsToItsFirstRealWaitAndGoesOnInTheNextFrame) {
    Task<> task = RunsAtOnce(&Said);
    EXPECT_EQ(Said, "42");
    Frame();
    EXPECT_EQ(Said, "42+");
    EXPECT_TRUE(task.IsDone());
}

TEST_F(TaskTest, DroppedFromInsideItEndsAtItsNextWait) {
    Disposables owner;
    owner.Run(Outer(DropsItself(&owner, &Said), &Said));
    Frame();
    EXPECT_EQ(Said, "~on~");
    Frame();
    EXPECT_EQ(Said, "~on~");
}

TEST_F(TaskTest, AnErrorIsLoggedOnceAtTheEdge) {
    std::string logged;
    int listener = Log::Listen([&](const LogLine& line) { logged += line.Text; });
    Disposables owner;
    owner.Run(Outer(Throws(), &Said), "saving");
    Frame();
    Log::StopListening(listener);
    EXPECT_EQ(logged, "saving: broken");
    EXPECT_EQ(Said, "~");
}

TEST_F(TaskTest, APromiseLetsAllItsWaitersGoOnInsideTheCall) {
    Promise<int> promise;
    Task<> a = WaitFor(promise, &Said), b = WaitFor(promise, &Said);
    { Task<> dropped = WaitFor(promise, &Said); }
    EXPECT_TRUE(promise.Set(7));
    EXPECT_FALSE(promise.Set(8));
    Task<> late = WaitFor(promise, &Said);
    EXPECT_EQ(Said, "777");
}

TEST_F(TaskTest, GameTimeStandsStillInAPauseAndRealTimeGoesOn) {
    Task<> game = Sleeps(0.25, TimeKind::Game, &Said, "game");
    Task<> real = Sleeps(0.25, TimeKind::Real, &Said, "real");
    Time.SetTimeScale(0);
    for (int i = 0; i < 3; ++i) Frame();
    EXPECT_EQ(Said, "real");
    Time.SetTimeScale(1);
    for (int i = 0; i < 3; ++i) Frame();
    EXPECT_EQ(Said, "realgame");
}

TEST_F(TaskTest, WorkComesBackToTheMainThreadOrNotAtAllWhenDropped) {
    for (Workers::Mode mode : {Workers::Mode::Threads, Workers::Mode::Repeatable}) {
        Workers workers(mode);
        {
            Task<int> dropped = OnWorker([] { return 1; });
        }
        Task<int> kept = OnWorker([] { return 5; });
        EXPECT_FALSE(kept.IsDone());
        while (!kept.IsDone()) workers.DeliverDone();
        EXPECT_EQ(kept.operator co_await().await_resume(), 5);
    }
}
