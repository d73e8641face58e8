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
    PlayedGame(Window::Kind kind, Vector2Int size) : _screen(kind, {.Size = size}) { SetDrawn(false); }

    void SetDrawn(bool isDrawn) { _game.GetLoop().SetDrawn(isDrawn); }
    void Play(const std::string& script) { EXPECT_TRUE(_robot.Play(ParseRobotScript(script))); }
    long AllocationsDuring(int frames) {
        long before = allocationCount;
        for (int i = 0; i < frames; ++i) _runner.Frame(1.0 / 60);
        return allocationCount - before;
    }
    StateSnapshot State() { return StateOf(_game.GetLoop().GetWorld()); }

private:
    TestFolder _data;
    Assets _content{"assets"};
    Window _screen;
    AudioEngine _audio{AudioEngine::Kind::None};
    SimulatedDevice _device{_data / ""};
    GameProgram _game{_device, Workers::Mode::Repeatable};
    FrameRunner _runner{_screen, _audio, _device, _game.GetLoop()};
    Robot _robot{_runner, _screen, _game.GetLoop(), ""};
};

}  // namespace Quarro
