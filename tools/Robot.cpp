// Plays the game from a script, without a screen: robot SCRIPT [--pictures DIR] [--data DIR] [--size WxH]

#include "engine/run/Robot.h"

#include "engine/audio/AudioEngine.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/data/Assets.h"
#include "engine/device/SimulatedDevice.h"
#include "engine/graphics/Window.h"
#include "engine/run/FrameRunner.h"
#include "game/app/GameProgram.h"
#include "game/services/appmodules/ApplicationSettings.h"

#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <sstream>

using namespace Engine;
using Corvane::AppModules::Settings::Application::ApplicationSettings;

namespace {

struct Wishes {
    std::string Script;
    std::string Pictures;
    std::string Data;
    Vector2Int Size{1280, 720};
};

bool Read(int count, char** arguments, Wishes& wishes) {
    for (int i = 1; i < count; ++i) {
        std::string argument = arguments[i];
        bool hasNext = i + 1 < count;
        if (argument == "--pictures" && hasNext) {
            wishes.Pictures = arguments[++i];
        } else if (argument == "--data" && hasNext) {
            wishes.Data = arguments[++i];
        } else if (argument == "--size" && hasNext) {
            if (std::sscanf(arguments[++i], "%dx%d", &wishes.Size.X, &wishes.Size.Y) != 2) return false;
        } else if (wishes.Script.empty() && argument[0] != '-') {
            wishes.Script = argument;
        } else {
            return false;
        }
    }
    return !wishes.Script.empty();
}

// A place of its own for each run, unless one is given.
std::string NewFolder() {
    std::string pattern = (std::filesystem::temp_directory_path() / "pelko-robot-XXXXXX").string();
    if (!mkdtemp(pattern.data())) throw std::runtime_error("there is no room for the player's files");
    return pattern;
}

bool Play(const Wishes& wishes, const std::vector<RobotStep>& steps, const char* program) {
    std::string data = wishes.Data.empty() ? NewFolder() : wishes.Data;
    std::filesystem::create_directories(data);
    if (!wishes.Pictures.empty()) std::filesystem::create_directories(wishes.Pictures);

    bool isDone = false;
    {
        Random::Shared().SetSeed(1);
        Assets assets(Assets::FolderBeside(program));
        Window window(wishes.Pictures.empty() ? Window::Kind::None : Window::Kind::Offscreen,
                      {.Size = wishes.Size});
        AudioEngine audio(AudioEngine::Kind::None);
        SimulatedDevice device(data);
        device.Version = ApplicationSettings::Instance()->Version;
        Quarro::GameProgram game(device, Workers::Mode::Repeatable);
        FrameRunner runner(window, audio, device, game.GetLoop());
        isDone = Robot(runner, window, game.GetLoop(), wishes.Pictures).Play(steps);
    }
    if (wishes.Data.empty()) std::filesystem::remove_all(data);
    return isDone;
}

}  // namespace

int main(int count, char** arguments) {
    Wishes wishes;
    if (!Read(count, arguments, wishes)) {
        std::fprintf(stderr, "usage: robot SCRIPT [--pictures DIR] [--data DIR] [--size WxH]\n");
        return 2;
    }
    try {
        std::ifstream file(wishes.Script);
        if (!file) throw RobotScriptError("there is no such file");
        std::stringstream text;
        text << file.rdbuf();
        return Play(wishes, ParseRobotScript(text.str()), arguments[0]) ? 0 : 1;
    } catch (const RobotScriptError& error) {
        std::fprintf(stderr, "%s: %s\n", wishes.Script.c_str(), error.what());
        return 2;
    } catch (...) {
        Log::Exception("the robot can't go on", std::current_exception());
        return 1;
    }
}
