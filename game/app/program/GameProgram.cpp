#include "game/app/program/GameProgram.h"

#include "engine/device/Device.h"
#include "engine/graphics/Window.h"
#include "engine/scene/Wiring.h"
#include "game/app/scenes/GameManager.h"

namespace Quarro {

GameProgram::GameProgram(Device& device, const Beginning& beginning, const std::string& scene)
    : _device(device), _app(beginning) {
    World& world = GetLoop().GetWorld();
    _project.Bind<Device>().To(device);
    _project.Bind<World>().To(world);
    _installer.InstallBindings(_project);
    InjectAll(world.Persistent(), _project);
    _project.Start();
    _onTick = GetLoop().Tick.Subscribe([this] { _project.Tick(); });
    OpenScene(world, _project, scene);
    if (Window* window = Window::Current())
        _onDisplayLost = window->DisplayLost.Subscribe([&device] { device.SaveAll(); });
    App::Main();
}

GameProgram::~GameProgram() {
    // Saves first, while everything still exists.
    _device.SaveAll();
    _project.Get<GameManager>().Stop();
    // Objects in the world end before the services that they were wired with.
    World& world = GetLoop().GetWorld();
    world.ReplaceScene("");
    while (world.Persistent().ChildCount() > 0) world.Persistent().Child(0).DestroyNow();
    // Free the destroyed scenes now, because their containers still use app-wide services.
    world.Sweep();
}

}  // namespace Quarro
