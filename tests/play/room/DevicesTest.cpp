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

#include <random>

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
    ~DeskRoom() { _game.GetWorld().ReplaceScene(""); }

    bool IsOver() const { return _runner.IsOver(); }
    void Frame() { _runner.Frame(1.0 / 60); }

    void Happen(std::mt19937& random) {
        auto any = [&](int count) { return static_cast<int>(random() % static_cast<unsigned>(count)); };
        switch (any(9)) {
            case 0:
                return Tell(any(2) ? SDL_WINDOWEVENT_FOCUS_LOST : SDL_WINDOWEVENT_FOCUS_GAINED);
            case 1:
                return Tell(any(2) ? SDL_WINDOWEVENT_MINIMIZED : SDL_WINDOWEVENT_RESTORED);
            case 2:
                return _screen.SetSize({any(600), any(400)});
            case 3:
                SDL_JoystickAttachVirtual(SDL_JOYSTICK_TYPE_GAMECONTROLLER, SDL_CONTROLLER_AXIS_MAX,
                                          SDL_CONTROLLER_BUTTON_MAX, 0);
                return;
            case 4:
                if (SDL_NumJoysticks() > 0) SDL_JoystickDetachVirtual(any(SDL_NumJoysticks()));
                return;
            case 5:
                if (_input.Gamepads().empty()) return;
                return _input.Rumble(_input.Gamepads()[0].Id, any(2), 1, 0.1f);
            case 6:
                return PressKey(any(2) ? SDL_SCANCODE_RIGHT : SDL_SCANCODE_SPACE, any(3) > 0);
            case 7:
                return Touch(any(2), static_cast<float>(any(100)) / 100);
            default:
                if (any(4) == 0) Push(SDL_QUIT);
        }
    }

private:
    static void Push(int type) {
        SDL_Event event{};
        event.type = static_cast<Uint32>(type);
        SDL_PushEvent(&event);
    }
    static void Tell(Uint8 what) {
        SDL_Event event{};
        event.type = SDL_WINDOWEVENT;
        event.window.event = what;
        SDL_PushEvent(&event);
    }
    static void PressKey(SDL_Scancode key, bool isDown) {
        SDL_Event event{};
        event.type = isDown ? SDL_KEYDOWN : SDL_KEYUP;
        event.key.state = isDown ? SDL_PRESSED : SDL_RELEASED;
        event.key.keysym.scancode = key;
        SDL_PushEvent(&event);
    }
    static void Touch(bool isDown, float place) {
        SDL_Event event{};
        event.type = isDown ? SDL_FINGERDOWN : SDL_FINGERUP;
        event.tfinger.fingerId = 1;
        event.tfinger.x = event.tfinger.y = place;
        SDL_PushEvent(&event);
    }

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
    EXPECT_GT(closed, 5);
}
