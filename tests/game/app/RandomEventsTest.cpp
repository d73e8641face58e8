/*
 * Runs the whole game, with worker threads and an offscreen video driver, under a stream of random
 * window, gamepad, touch and key events, and restarts it in each round on the same data folder.
 * Some events go through SDL's queue, others act directly on the window, the virtual joysticks or
 * the input state. The test states no expectations: it passes if each round runs and shuts down
 * without crashing, hanging or throwing.
 */
#include "engine/audio/AudioEngine.h"
#include "engine/data/Assets.h"
#include "engine/device/DesktopDevice.h"
#include "engine/graphics/Window.h"
#include "engine/input/SdlInputSource.h"
#include "engine/run/FrameRunner.h"
#include "game/app/program/GameProgram.h"
#include "tests/engine/data/TestFolder.h"

#include <random>

#include <SDL.h>
#include <gtest/gtest.h>

using namespace Engine;

namespace {

// SDL copies the event into its queue, so a local variable is enough here and in the functions
// below.
void PushEvent(int type) {
    SDL_Event event{};
    event.type = static_cast<Uint32>(type);
    SDL_PushEvent(&event);
}
void PushWindowEvent(Uint8 kind) {
    SDL_Event event{};
    event.type = SDL_WINDOWEVENT;
    event.window.event = kind;
    SDL_PushEvent(&event);
}
// Leaves the key symbol at 0, so only code that reads the scancode can tell which key it was.
void PushKey(SDL_Scancode key, bool isDown) {
    SDL_Event event{};
    event.type = isDown ? SDL_KEYDOWN : SDL_KEYUP;
    event.key.state = isDown ? SDL_PRESSED : SDL_RELEASED;
    event.key.keysym.scancode = key;
    SDL_PushEvent(&event);
}
// SDL gives touch positions as fractions of the window, from 0 to 1. The finger's id is the same
// in each event, so a second press may come before any release.
void PushTouch(bool isDown, float x, float y) {
    SDL_Event event{};
    event.type = isDown ? SDL_FINGERDOWN : SDL_FINGERUP;
    event.tfinger.fingerId = 1;
    event.tfinger.x = x;
    event.tfinger.y = y;
    SDL_PushEvent(&event);
}

// Makes something random happen: the window is closed, resized, minimised or loses the focus, a gamepad
// comes, goes or rumbles, a finger or key goes down or up.
void SendRandomEvent(Window& window, InputState& input, std::mt19937& random) {
    // Returns 0 to `count` - 1. `count` must not be 0, as that would divide by zero, which is why
    // the detaching below checks the number of joysticks first.
    auto randomBelow = [&](int count) { return static_cast<int>(random() % static_cast<unsigned>(count)); };
    switch (randomBelow(9)) {
        case 0:
            return PushWindowEvent(randomBelow(2) ? SDL_WINDOWEVENT_FOCUS_LOST
                                                  : SDL_WINDOWEVENT_FOCUS_GAINED);
        case 1:
            return PushWindowEvent(randomBelow(2) ? SDL_WINDOWEVENT_MINIMIZED : SDL_WINDOWEVENT_RESTORED);
        case 2:
            // Either side may come out as 0.
            return window.SetSize({randomBelow(600), randomBelow(400)});
        case 3:
            SDL_JoystickAttachVirtual(SDL_JOYSTICK_TYPE_GAMECONTROLLER, SDL_CONTROLLER_AXIS_MAX,
                                      SDL_CONTROLLER_BUTTON_MAX, 0);
            return;
        case 4:
            if (SDL_NumJoysticks() > 0) SDL_JoystickDetachVirtual(randomBelow(SDL_NumJoysticks()));
            return;
        case 5:
            if (input.Gamepads().empty()) return;
            return input.Rumble(input.Gamepads()[0].Id, randomBelow(2), 1, 0.1f);
        case 6:
            // Two out of three key events are presses, so a key often goes down again without
            // having come up.
            return PushKey(randomBelow(2) ? SDL_SCANCODE_RIGHT : SDL_SCANCODE_SPACE, randomBelow(3) > 0);
        case 7:
            return PushTouch(randomBelow(2), static_cast<float>(randomBelow(100)) / 100,
                             static_cast<float>(randomBelow(100)) / 100);
        default:
            // Only 8 gets here, so one call in 36 quits. With an event in one frame out of four,
            // that is about once in 144 frames, and the longer rounds may well end early.
            if (randomBelow(4) == 0) PushEvent(SDL_QUIT);
    }
}

}  // namespace

TEST(RandomEventsTest, TheGameSurvivesRandomEventsAndRestarts) {
    SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
    TestFolder folder;
    std::mt19937 random(7);
    for (int round = 0; round < 6; ++round) {
        Assets content("assets");
        Window window(Window::Kind::Screen, {.Size = {320, 180}});
        AudioEngine audio(AudioEngine::Kind::None);
        DesktopDevice device(window, {.DataFolder = folder / "data"});
        Quarro::GameProgram game(device, Workers::Mode::Threads);
        InputState& input = game.GetLoop().GetWorld().System<InputState>();
        SdlInputSource source(window, input);
        FrameRunner runner(window, audio, device, game.GetLoop());
        // The first rounds end while the game is still loading.
        for (int frame = 0; frame < 60 * round && !runner.HasQuit(); ++frame) {
            if (random() % 4 == 0) SendRandomEvent(window, input, random);
            runner.RunFrame(1.0 / 60);
        }
    }
}
