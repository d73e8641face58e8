/*
 * Checks how `ShutterModel` picks a shutter for each request and when it lets the caller go on.
 * The tests register `SlowShutter` objects, ask the model to show one, and end each transition by
 * hand with `Finish`, so that the states in between can be examined. A finished request yields a
 * token, through which the same shutter is hidden again. The fixture also gathers the log, since
 * the model reports its fallbacks there.
 */
#include "engine/base/Log.h"
#include "engine/flow/Promise.h"
#include "game/ui/shutters/ShutterModel.h"

#include <string>

#include <gtest/gtest.h>

using namespace Quarro;

namespace {

// A shutter whose transitions last until `Finish` is called.
class SlowShutter : public IShutter {
public:
    ReadOnlyProperty<ShutterStateEnum> State() const override { return CurrentState; }
    Task<> ShowAsync(bool) override { return Move(ShutterStateEnum::ShowTransition); }
    Task<> HideAsync(bool) override { return Move(ShutterStateEnum::HideTransition); }
    // Ends a running show as `Shown` and anything else as `Hidden`. The state changes before the
    // waiting task resumes, so that task sees the final state. `_done` is replaced before the old
    // promise is set, so a transition started by the resumed task waits on a new promise, not on
    // one already fulfilled.
    void Finish() {
        CurrentState.Set(CurrentState.Value() == ShutterStateEnum::ShowTransition ? ShutterStateEnum::Shown
                                                                                  : ShutterStateEnum::Hidden);
        std::exchange(_done, {}).Set();
    }

    Property<ShutterStateEnum> CurrentState;

private:
    // The coroutine keeps its own copy of the promise, which shares its result with `_done`.
    // `Finish` replaces the member, so the wait mustn't depend on it.
    Task<> Move(ShutterStateEnum transition) {
        CurrentState.Set(transition);
        Promise<Unit> done = _done;
        co_await done;
    }
    Promise<Unit> _done;
};

struct ShutterModelTest : testing::Test {
    ShutterModelTest() {
        // Takes lines of all levels, so comparing the whole text also proves that nothing else was
        // logged. The callback holds `this` and must be removed in the destructor.
        _listener = Log::Listen([this](const LogLine& line) { LoggedText += line.Text + "\n"; });
    }
    ~ShutterModelTest() override { Log::StopListening(_listener); }

    std::string LoggedText;
    ShutterModel Model;
    SlowShutter OldShutter;
    SlowShutter NewShutter;

private:
    int _listener;
};

}  // namespace

TEST_F(ShutterModelTest, UsesOneShutterAfterTheOther) {
    // No shutter is registered yet, so the call waits.
    Task<ShutterModel::Token> showing = Model.ShowShutterAsync(ShutterTypeEnum::Scene);
    // Registering resumes the waiting call at once: the show transition has begun before the next
    // line.
    Model.RegisterShutter(OldShutter, ShutterTypeEnum::Scene);
    EXPECT_EQ(Model.State().Value(), ShutterStateEnum::ShowTransition);
    EXPECT_FALSE(showing.IsDone());
    OldShutter.Finish();
    ASSERT_TRUE(showing.IsDone());

    // The next scene registers its shutter while the old one still covers the screen.
    Model.RegisterShutter(NewShutter, ShutterTypeEnum::Scene);
    // Takes the token out of the task without a coroutine, which needs a finished task; hence the
    // `ASSERT_TRUE` above. The token still belongs to the old shutter, although a newer one is
    // registered for the same type.
    Task<> hiding = showing.operator co_await().await_resume().HideAsync();
    Task<ShutterModel::Token> showingInternal = Model.ShowShutterAsync(ShutterTypeEnum::Internal);
    EXPECT_EQ(Model.State().Value(), ShutterStateEnum::HideTransition);
    OldShutter.Finish();
    EXPECT_TRUE(hiding.IsDone());
    Model.DeregisterShutter(OldShutter, ShutterTypeEnum::Scene);

    showing = Model.ShowShutterAsync(ShutterTypeEnum::Scene);
    EXPECT_EQ(NewShutter.CurrentState.Value(), ShutterStateEnum::ShowTransition);
    EXPECT_EQ(OldShutter.CurrentState.Value(), ShutterStateEnum::Hidden);
    // No `Internal` shutter was registered, so a dummy was used.
    EXPECT_EQ(LoggedText, "Dummy shutter is used\n");
}

TEST_F(ShutterModelTest, AQuickCallDropsTheOldestShutter) {
    Model.RegisterShutter(OldShutter, ShutterTypeEnum::Scene);
    Task<ShutterModel::Token> first = Model.ShowShutterAsync(ShutterTypeEnum::Scene);
    OldShutter.Finish();
    Model.RegisterShutter(NewShutter, ShutterTypeEnum::Scene);
    // The first token was never used to hide its shutter. The model therefore starts hiding the
    // old one itself, while the new one is already being shown.
    Task<ShutterModel::Token> second = Model.ShowShutterAsync(ShutterTypeEnum::Scene);
    EXPECT_EQ(OldShutter.CurrentState.Value(), ShutterStateEnum::HideTransition);
    EXPECT_EQ(NewShutter.CurrentState.Value(), ShutterStateEnum::ShowTransition);
    EXPECT_EQ(LoggedText, "Too fast shutter call, remove oldest one\n");
}
