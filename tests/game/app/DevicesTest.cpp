/*
 * Plays the whole game on a desktop device, with worker threads and an offscreen video driver,
 * while random things happen to it. Each round builds the program afresh and destroys it at its
 * end, and all rounds share one data folder, so a later round starts with whatever the earlier
 * ones left there.
 */
#include "engine/audio/AudioEngine.h"
#include "engine/data/Assets.h"
#include "engine/device/DesktopDevice.h"
#include "engine/input/SdlInputSource.h"
#include "engine/run/FrameRunner.h"
#include "game/app/program/GameProgram.h"
#include "tests/engine/data/TestFolder.h"
#include "tests/play/SomethingHappens.h"

#include <gtest/gtest.h>

using namespace Engine;

TEST(DevicesTest, TheGameGoesOnUntilItIsClosedAndStartsAgain) {
    SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
    TestFolder folder;
    std::mt19937 random(7);
    // The frame limits are 0, 60, 120 and so on up to 300, so round 0 destroys the game without
    // running a frame.
    for (int round = 0; round < 6; ++round) {
        Assets assets("assets");
        Window window(Window::Kind::Screen, {.Size = {320, 180}});
        AudioEngine audio(AudioEngine::Kind::None);
        DesktopDevice device(window, {.DataFolder = folder / "data"});
        Quarro::GameProgram game(device, Workers::Mode::Threads);
        InputState& input = game.GetLoop().GetWorld().System<InputState>();
        SdlInputSource source(window, input);
        FrameRunner runner(window, audio, device, game.GetLoop());
        // One round ends while it still loads.
        for (int frame = 0; frame < 60 * round && !runner.IsOver(); ++frame) {
            if (random() % 4 == 0) SomethingHappens(window, input, random);
            runner.Frame(1.0 / 60);
        }
    }
}
