/*
 * Builds a whole game on a simulated device, with drawing switched off until a test asks for it,
 * and drives it either by a robot script or by a given number of frames, 60 to a second. Both use
 * the same runner and loop, so a test can play a script and then count allocations or take a
 * snapshot of the world it led to.
 */
#pragma once

#include "engine/audio/AudioEngine.h"
#include "engine/data/Assets.h"
#include "engine/device/SimulatedDevice.h"
#include "engine/graphics/Window.h"
#include "engine/run/FrameRunner.h"
#include "engine/scripts/Robot.h"
#include "engine/scripts/StateSnapshot.h"
#include "game/app/program/GameProgram.h"
#include "tests/engine/data/TestFolder.h"
#include "tools/AllocationCount.h"

#include <gtest/gtest.h>

namespace Quarro {

// The whole game, played by the robot.
class PlayedGame {
public:
    PlayedGame(Window::Kind kind, Vector2Int size) : _window(kind, {.Size = size}) { SetDrawsFrames(false); }

    void SetDrawsFrames(bool drawsFrames) { _game.GetLoop().SetDrawsFrames(drawsFrames); }
    void Play(const std::string& script) { EXPECT_TRUE(_robot.Play(ParseRobotScript(script))); }
    long RunAndCountAllocations(int frames) {
        long before = allocationCount;
        for (int i = 0; i < frames; ++i) _runner.RunFrame(1.0 / 60);
        return allocationCount - before;
    }
    StateSnapshot State() { return TakeSnapshot(_game.GetLoop().GetWorld()); }

private:
    // Members are built in this order and destroyed in reverse. Later ones are built from earlier
    // ones, so the order matters.
    TestFolder _data;
    Assets _assets{"assets"};
    Window _window;
    AudioEngine _audio{AudioEngine::Kind::None};
    SimulatedDevice _device{_data / ""};
    GameProgram _game{_device, Workers::Mode::Repeatable};
    FrameRunner _runner{_window, _audio, _device, _game.GetLoop()};
    Robot _robot{_runner, _window, _game.GetLoop(), ""};
};

}  // namespace Quarro
