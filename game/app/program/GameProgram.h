#pragma once

#include "engine/inject/Container.h"
#include "game/Namespaces.h"
#include "game/app/App.h"
#include "game/app/program/ProjectInstaller.h"

namespace Engine {
class Device;
}

namespace Quarro {

// The whole game on a given device: the `App`, the app-wide container and the first scene.
class GameProgram {
public:
    GameProgram(Device& device, const RunStart& start, const std::string& scene = "StartScene");
    ~GameProgram();

    Loop& GetLoop() { return _app.GetLoop(); }

private:
    Device& _device;
    App _app;
    Installers::ProjectInstaller _installer;
    Container _appContainer;
    Subscription _tickSubscription;
    Subscription _displayLostSubscription;
};

}  // namespace Quarro
