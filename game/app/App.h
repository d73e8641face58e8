#pragma once

#include "engine/scene/Loop.h"
#include "game/Namespaces.h"
#include "game/app/AppModel.h"
#include "game/app/RManualScheduler.h"

#include <optional>

// The root of the running game. Holds the main loop, and gives all code access to its seven passes and to the
// app's model. `GameProgram` creates one, as does any test that needs it. Only one can exist at a time.
//
// Each frame runs the pre-frame pass first, then its fixed steps. A fixed step runs the pre-fixed, fixed and
// post-fixed passes, then physics. After the steps come the frame, post-frame and late-frame passes. `Loop.h`
// says where the components' own hooks run in between.
class App {
public:
    using Pass = Corvane::Pure::RManualScheduler;

    explicit App(const Engine::RunStart& start = {});
    ~App();
    App(const App&) = delete;
    App& operator=(const App&) = delete;

    // For the code that creates the app: it steps the loop and fills its world.
    Engine::Loop& GetLoop() { return *_loop; }

    static Pass& PreFixedScheduler() { return Current()._preFixed; }
    static Pass& FixedScheduler() { return Current()._fixed; }
    static Pass& PostFixedScheduler() { return Current()._postFixed; }
    static Pass& PreFrameScheduler() { return Current()._preFrame; }
    static Pass& FrameScheduler() { return Current()._frame; }
    static Pass& PostFrameScheduler() { return Current()._postFrame; }
    static Pass& LateFrameScheduler() { return Current()._lateFrame; }
    static Quarro::AppModel& Model() { return Current()._model; }

    // Called when the first scene exists. Records its kind, and marks the app as initialized, which lets
    // start-up continue.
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
    // Destroyed first, by `~App`: the scene's objects use the passes and the model until they are destroyed.
    std::optional<Engine::Loop> _loop;
};
