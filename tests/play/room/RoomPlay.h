/*
 * Opens a scene with a simulated device, no sound and a window of the wanted kind, so that a test
 * can play it and read the outcome. `Play` lets a robot carry out a script, and `State` returns
 * the report that the room's components add to. A test can also run single frames through the
 * public members.
 */
#pragma once

#include "engine/audio/AudioEngine.h"
#include "engine/data/Assets.h"
#include "engine/device/SimulatedDevice.h"
#include "engine/graphics/Window.h"
#include "engine/inject/Container.h"
#include "engine/run/FrameRunner.h"
#include "engine/scene/Loop.h"
#include "engine/scene/Wiring.h"
#include "engine/scripts/Robot.h"
#include "engine/scripts/StateReport.h"

#include <string>

namespace Room {

// The room as it runs in a program of its own, from its start on.
class RoomPlay {
public:
    explicit RoomPlay(Engine::Window::Kind kind, Engine::Vector2Int size = {1280, 720},
                      const std::string& scene = "Room", const std::string& assets = "tests/play/room/assets")
        : Content("assets", assets), Screen(kind, {.Size = size}) {
        _project.Bind<Engine::World>().To(Game.GetWorld());
        Engine::OpenScene(Game.GetWorld(), _project, scene);
    }
    ~RoomPlay() {
        // The scene has to go while `_project` and the systems it uses still exist; the members
        // are destroyed only after this body.
        Game.GetWorld().ReplaceScene("");
        Game.GetWorld().Sweep();
    }

    // False if it did not come to what the script waits for.
    bool Play(std::string_view script, const std::string& pictures = {}) {
        return Engine::Robot(Runner, Screen, Game, pictures).Play(Engine::ParseRobotScript(script));
    }
    std::string State() { return Game.GetWorld().System<Engine::StateReport>().Text(); }

    Engine::Assets Content;
    Engine::Window Screen;
    Engine::AudioEngine Sound{Engine::AudioEngine::Kind::None};
    Engine::SimulatedDevice Device{""};
    Engine::Loop Game{Engine::Workers::Mode::Repeatable};
    // Stays below the four members that it takes, since members are built in the order of their
    // declaration.
    Engine::FrameRunner Runner{Screen, Sound, Device, Game};

private:
    Engine::Container _project;
};

}  // namespace Room
