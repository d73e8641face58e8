#include "game/app/GameProgram.h"

#include "engine/device/Device.h"
#include "engine/scene/SceneWiring.h"
#include "engine/scene/StateReport.h"

namespace Quarro {

namespace {

Task<> OpenFirstScene(World* world, Container* project) {
    co_await LoadScene(*world, *project, "StartScene");
    App::Main();
}

}  // namespace

GameProgram::GameProgram(Device& device, Workers::Mode mode) : _app(mode) {
    World& world = GetLoop().GetWorld();
    _project.Bind<Device>().To(device);
    _project.Bind<World>().To(world);
    _project.Bind<AppModel>().To(App::Model());
    world.System<StateReport>().Add([&world] { return "scene " + world.Scene().Name(); }).AddTo(_disposables);
    _project.Start();
    _disposables.Run(OpenFirstScene(&world, &_project), "opening the first scene");
}

GameProgram::~GameProgram() {
    _disposables.Dispose();
    // Scenes end before what they were wired with.
    GetLoop().GetWorld().ReplaceScene("");
    GetLoop().GetWorld().Sweep();
}

}  // namespace Quarro
