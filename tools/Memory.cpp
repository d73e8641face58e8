// Prints how much memory the game needs at its peak, beside an empty window with the same drawing library.
// GALLIUM_NOOP=1 leaves out what drawing on the processor takes.
#include "engine/audio/AudioEngine.h"
#include "engine/data/Assets.h"
#include "engine/device/SimulatedDevice.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/MeshRenderer.h"
#include "engine/graphics/Window.h"
#include "engine/run/FrameRunner.h"
#include "game/app/GameProgram.h"

#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <filesystem>
#include <thread>

#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

using namespace Engine;

// One triangle, so that the library has all its parts at hand.
static void ShowEmptyWindow() {
    Window window(Window::Kind::Offscreen, {});
    Loop loop;
    SceneObject& scene = loop.GetWorld().Scene();
    scene.AddChild("Camera").Add<Camera>();
    auto& mesh = scene.AddChild("Triangle").Add<MeshRenderer>();
    std::uint8_t white[4] = {255, 255, 255, 255};
    mesh.Texture = Texture::Create(1, 1, white);
    mesh.Vertices = {{{0, 0}, {0, 0}}, {{0, 1}, {0, 1}}, {{1, 1}, {1, 1}}};
    mesh.Indices = {0, 1, 2};
    for (int i = 0; i < 10; ++i) loop.Step(0.02);
    window.Read();
}

// The start, the loading screen, and the map for a while.
static void PlayGame(const char* program) {
    constexpr double Seconds = 20;
    std::string data = (std::filesystem::temp_directory_path() / "pelko-memory-XXXXXX").string();
    if (!mkdtemp(data.data())) return;
    {
        Assets assets(Assets::FolderBeside(program));
        Window window(Window::Kind::Offscreen, {});
        AudioEngine audio(AudioEngine::Kind::None);
        SimulatedDevice device(data);
        Quarro::GameProgram game(device, Workers::Mode::Threads);
        FrameRunner runner(window, audio, device, game.GetLoop());
        for (double time = 0; time < Seconds; time += 1 / FrameRunner::FramesPerSecond)
            runner.Frame(1 / FrameRunner::FramesPerSecond);
        if (const char* picture = std::getenv("PICTURE")) window.Read().SavePng(picture);
    }
    std::filesystem::remove_all(data);
}

// In a process of its own, as a peak never falls.
static double PeakMegabytes(const char* program, const char* part) {
    pid_t child = fork();
    if (child == 0) {
        execl("/proc/self/exe", program, part, nullptr);
        _exit(1);
    }
    int result = 0;
    rusage used{};
    if (child < 0 || wait4(child, &result, 0, &used) < 0 || result != 0) {
        std::fprintf(stderr, "%s could not be measured\n", part);
        std::exit(1);
    }
    return static_cast<double>(used.ru_maxrss) / 1000;
}

int main(int count, char** arguments) {
    if (count > 1) {
        std::strcmp(arguments[1], "game") == 0 ? PlayGame(arguments[0]) : ShowEmptyWindow();
        return 0;
    }
    double empty = PeakMegabytes(arguments[0], "window");
    double game = PeakMegabytes(arguments[0], "game");
    std::printf("empty window %.0f MB, game %.0f MB: %.0f MB more\n", empty, game, game - empty);
}
