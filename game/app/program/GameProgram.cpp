#include "game/app/program/GameProgram.h"

#include "engine/device/Device.h"
#include "engine/graphics/Window.h"
#include "engine/scene/Wiring.h"
#include "game/app/scenes/GameManager.h"

namespace Quarro {

GameProgram::GameProgram(Device& device, const RunStart& start, const std::string& scene)
    : _device(device), _app(start) {
    World& world = GetLoop().GetWorld();
    _appContainer.Bind<Device>().To(device);
    _appContainer.Bind<World>().To(world);
    _installer.InstallBindings(_appContainer);
    WireAll(world.PersistentRoot(), _appContainer);
    _appContainer.Start();
    _tickSubscription = GetLoop().Tick.Subscribe([this] { _appContainer.Tick(); });
    OpenScene(world, _appContainer, scene);
    if (Window* window = Window::Current())
        _displayLostSubscription = window->DisplayLost.Subscribe([&device] { device.SaveAll(); });
    App::Main();
}

GameProgram::~GameProgram() {
    // Save first, while everything still exists.
    _device.SaveAll();
    _appContainer.Get<GameManager>().Stop();
    // Objects in the world end before the services that they were wired with.
    World& world = GetLoop().GetWorld();
    world.StartEmptyScene("");
    while (world.PersistentRoot().ChildCount() > 0) world.PersistentRoot().Child(0).DestroyNow();
    // Free the destroyed scenes now, because their containers still use app-wide services.
    world.DestroyPendingObjects();
}

}  // namespace Quarro
