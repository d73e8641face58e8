#include "game/app/App.h"

#include "engine/physics/ScenicPhysics.h"
#include "engine/scene/LayerNames.h"

#include <stdexcept>

namespace {

App* currentApp = nullptr;

// Colliders in "NonInteractive", such as those of lamps, don't touch characters or interactive objects.
// Enemies, which are in "InteractiveBack", don't touch each other, so they can't push each other into walls.
Engine::PhysicsLayers GameplayLayers() {
    Engine::PhysicsLayers layers;
    for (const char* name : {"Character", "Interactive", "InteractiveBack"}) {
        layers.SetTouch(Engine::LayerNames::Find("NonInteractive"), Engine::LayerNames::Find(name), false);
    }
    const int interactiveBack = Engine::LayerNames::Find("InteractiveBack");
    layers.SetTouch(interactiveBack, interactiveBack, false);
    return layers;
}

// Decorations, which are in "NonInteractive", don't touch each other, so that none rests on another that may
// disappear. Nor do they touch anything in "Default", such as platforms.
Engine::PhysicsLayers SceneryLayers() {
    Engine::PhysicsLayers layers;
    const int nonInteractive = Engine::LayerNames::Find("NonInteractive");
    layers.SetTouch(nonInteractive, nonInteractive, false);
    layers.SetTouch(nonInteractive, Engine::LayerNames::Find("Default"), false);
    return layers;
}

}  // namespace

App::App(const Engine::RunStart& start) {
    if (currentApp) throw std::logic_error("a second app root");
    _loop.emplace(start);
    currentApp = this;
    _loop->GetWorld().System<Engine::Physics>().SetLayers(GameplayLayers());
    _loop->GetWorld().System<Engine::ScenicPhysics>().SetLayers(SceneryLayers());
    // Detached, because these subscriptions end with the loop anyway.
    _loop->PreFrame.Subscribe([this] { _preFrame.Dispatch(); }).Detach();
    _loop->PreFixedStep.Subscribe([this] { _preFixed.Dispatch(); }).Detach();
    _loop->FixedStep
        .Subscribe([this] {
            _fixed.Dispatch();
            _postFixed.Dispatch();
        })
        .Detach();
    _loop->Frame
        .Subscribe([this] {
            _frame.Dispatch();
            _postFrame.Dispatch();
        })
        .Detach();
    _loop->LateFrame.Subscribe([this] { _lateFrame.Dispatch(); }).Detach();
}

App::~App() {
    _loop.reset();
    currentApp = nullptr;
}

App& App::Current() {
    if (!currentApp) throw std::logic_error("there is no app root");
    return *currentApp;
}

void App::Main() {
    App& app = Current();
    app._model.State.Set(Quarro::AppStateEnum::Initialized);
    // The scenes that a player's run starts with aren't in the enum. They count as the loading scene.
    const std::string& scene = app._loop->GetWorld().Scene().Name();
    app._model.CurrentSceneEnum.Set(Engine::ParseEnumIgnoringCase<Quarro::GameSceneEnum>(scene).value_or(
        Quarro::GameSceneEnum::LoadingScene));
}
