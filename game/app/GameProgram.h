#pragma once

#include "engine/data/Assets.h"
#include "engine/flow/Disposables.h"
#include "engine/inject/Container.h"
#include "game/Namespaces.h"
#include "game/app/App.h"

namespace Engine {
class Device;
}

namespace Quarro {

// The whole game on the machine that it is given: the root, the app-wide container and the first scene.
class GameProgram {
public:
    GameProgram(Device& device, Workers::Mode mode);
    ~GameProgram();

    Loop& GetLoop() { return _app.GetLoop(); }

private:
    App _app;
    Container _project;
    Disposables _disposables;
};

}  // namespace Quarro
