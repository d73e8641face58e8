#pragma once

#include "engine/scene/Loop.h"
#include "game/Namespaces.h"
#include "game/app/AppModel.h"
#include "game/app/RManualScheduler.h"

#include <optional>

// The root of the running game: its loop with seven passes, and its model, for everyone to reach. The main
// program makes one, and so does a test that needs it; one at a time exists.
//
// A frame begins with the pre-frame pass. Then come its fixed steps: each runs the pre-fixed, fixed and
// post-fixed pass, then physics moves. Then the frame and post-frame pass, and when all frame updates are
// done the late-frame pass. Where components' own hooks come between them stands in `Loop.h`.
class App {
public:
    using Pass = Corvane::Pure::RManualScheduler;

    explicit App(const Engine::Beginning& beginning = {});
    ~App();
    App(const App&) = delete;
    App& operator=(const App&) = delete;

    // For who made the root: to step it and to fill its world.
    Engine::Loop& GetLoop() { return *_loop; }

    static Pass& PreFixedScheduler() { return Current()._preFixed; }
    static Pass& FixedScheduler() { return Current()._fixed; }
    static Pass& PostFixedScheduler() { return Current()._postFixed; }
    static Pass& PreFrameScheduler() { return Current()._preFrame; }
    static Pass& FrameScheduler() { return Current()._frame; }
    static Pass& PostFrameScheduler() { return Current()._postFrame; }
    static Pass& LateFrameScheduler() { return Current()._lateFrame; }
    static Quarro::AppModel& Model() { return Current()._model; }

    // Called once, when the first scene is there: lets the start-up go on.
    static void Main();

private:
    static App& Current();

    Quarro::AppModel _model;
    Pass _preFixed{"pre-fixed pass"};
    Pass _fixed{"fixed pass"};
    Pass _postFixed{"post-fixed pass"};
    Pass _preFrame{"pre-frame pass"};
    Pass _frame{"frame pass"};
    Pass _postFrame{"post-frame pass"};
    Pass _lateFrame{"late-frame pass"};
    // Ends before the rest: the scene's objects speak to the passes and the model to their last moment.
    std::optional<Engine::Loop> _loop;
};
