/*
 * Runs the room as a desktop program while random system events hit it, to see that it survives
 * them in any order. Each frame first gets zero to two events and then runs, and a round ends
 * early once the room is over. The generator has a fixed seed, so it yields the same numbers in
 * every run.
 */
#include "engine/audio/AudioEngine.h"
#include "engine/data/Assets.h"
#include "engine/device/DesktopDevice.h"
#include "engine/graphics/Window.h"
#include "engine/inject/Container.h"
#include "engine/input/SdlInputSource.h"
#include "engine/run/FrameRunner.h"
#include "engine/scene/Loop.h"
#include "engine/scene/Wiring.h"
#include "tests/engine/data/TestFolder.h"
#include "tests/play/SomethingHappens.h"

#include <SDL.h>
#include <gtest/gtest.h>

using namespace Engine;

namespace {

// The room as a program on a desktop, with everything that the system may tell such a program.
class DeskRoom {
public:
    explicit DeskRoom(const std::string& data) : _device(_screen, {.DataFolder = data}) {
        _project.Bind<World>().To(_game.GetWorld());
        OpenScene(_game.GetWorld(), _project, "Room");
    }
    // Empties the world while `_project` still exists; as the last member it is destroyed first.
    ~DeskRoom() { _game.GetWorld().ReplaceScene(""); }

    bool IsOver() const { return _runner.IsOver(); }
    void Frame() { _runner.Frame(1.0 / 60); }

    void Happen(std::mt19937& random) { SomethingHappens(_screen, _input, random); }

private:
    // Keep this order: members are built from top to bottom, and the later ones take references to
    // the earlier ones.
    Assets _content{"assets", "tests/play/room/assets"};
    Window _screen{Window::Kind::Screen, {.Size = {320, 180}}};
    AudioEngine _sound{AudioEngine::Kind::None};
    DesktopDevice _device;
    Loop _game{Workers::Mode::Threads};
    InputState& _input = _game.GetWorld().System<InputState>();
    SdlInputSource _source{_screen, _input};
    FrameRunner _runner{_screen, _sound, _device, _game};
    Container _project;
};

}  // namespace

TEST(DevicesTest, WhateverHappensInAnyOrderTheRoomGoesOnUntilItIsClosed) {
    // SDL reads this hint when it starts its video, so it has to be set before the first window.
    SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
    TestFolder folder;
    std::mt19937 random(5);
    int closed = 0;
    for (int round = 0; round < 20; ++round) {
        DeskRoom room(folder / "data");
        for (int frame = 0; frame < 60 && !room.IsOver(); ++frame) {
            for (unsigned count = random() % 3; count > 0; --count) room.Happen(random);
            room.Frame();
        }
        closed += room.IsOver();
    }
    // At least 6 of the 20 rounds have to end with a closed room.
    EXPECT_GT(closed, 5);
}
