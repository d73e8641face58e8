#pragma once

#include "engine/base/Log.h"
#include "engine/device/SimulatedDevice.h"
#include "engine/scene/Wiring.h"
#include "engine/scripts/ScriptRequests.h"
#include "engine/scripts/StateReport.h"
#include "game/app/program/GameProgram.h"
#include "tests/engine/data/TestFolder.h"

#include <gtest/gtest.h>

namespace Quarro {

// The whole game, showing its map. Its assets include the small levels in `play/run/assets`.
struct GameOnMap : testing::Test {
    GameOnMap() {
        _logListenerId = Log::Listen([this](const LogLine& line) {
            if (line.Level >= LogLevel::Error) Errors += line.Text + "\n";
        });
        Ask("returning");
        RunUntil("scene MapScene\nshutter open");
    }
    ~GameOnMap() override { Log::StopListening(_logListenerId); }

    World& GetWorld() { return Game.GetLoop().GetWorld(); }
    // The current scene's container.
    Container& Services() { return Wiring::ContainerOf(GetWorld().Scene()); }
    // Runs until the state report contains this text, but for no more than 12 seconds.
    void RunUntil(const std::string& text) {
        auto isReported = [&] {
            return GetWorld().System<StateReport>().Text().find(text) != std::string::npos;
        };
        for (int frame = 0; frame < 600 && !isReported(); ++frame) Game.GetLoop().Step(0.02);
        EXPECT_TRUE(isReported()) << text << " in\n" << GetWorld().System<StateReport>().Text();
    }
    void Ask(const char* request) { EXPECT_TRUE(GetWorld().System<ScriptRequests>().Ask(request)); }

    TestFolder Folder;
    Assets Content{"assets", "tests/game/level/play/run/assets"};
    SimulatedDevice Phone{Folder / "data"};
    GameProgram Game{Phone, Workers::Mode::Repeatable};
    std::string Errors;

private:
    int _logListenerId;
};

}  // namespace Quarro
