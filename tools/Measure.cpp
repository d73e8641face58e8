// Plays recordings and robot scripts, and reports their frame times and the game's peak memory:
//     measure FILE...
//     measure tests/play/levels/05-*.play
//     measure <(tools/way)
// Without a file, the game stays on the map for a while. The longest frames are listed, each with the lines
// that it added to the game's `StateReport`. Frame times leave out drawing, and work that the game normally
// does on other threads. A second run measures drawing, unless FILE is a pipe, which can only be read once.
// Memory includes textures ("pictures"), as phones have no separate memory for them.
#include "engine/audio/AudioEngine.h"
#include "engine/base/ProcessorTime.h"
#include "engine/data/Assets.h"
#include "engine/data/SafeFile.h"
#include "engine/device/SimulatedDevice.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/MeshRenderer.h"
#include "engine/graphics/Window.h"
#include "engine/run/FrameRunner.h"
#include "engine/scripts/PlayFile.h"
#include "engine/scripts/Replay.h"
#include "engine/scripts/Robot.h"
#include "engine/scripts/StateReport.h"
#include "game/app/program/GameProgram.h"
#include "game/services/appmodules/ApplicationSettings.h"
#include "tools/AllocationCount.h"
#include "tools/DrawingCost.h"

#include <algorithm>
#include <cstdio>
#include <filesystem>
#include <fstream>
#include <map>
#include <optional>
#include <sstream>
#include <string>

#include <epoxy/gl.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

using namespace Engine;
using Corvane::AppModules::Settings::Application::ApplicationSettings;

namespace {

constexpr const char* EmptyWindowMode = "--empty-window";
constexpr const char* PlayMode = "--play";
constexpr const char* DrawMode = "--draw";
// With this environment variable, the graphics library accepts all calls and draws nothing.
constexpr const char* NoDrawing = "GALLIUM_NOOP";
constexpr const char* StayOnMap = "ask returning\nwait 20";
// Longer frames are listed.
constexpr double LongMilliseconds = 8;
constexpr int SettlingFrames = 30;
constexpr std::size_t MaxListed = 30;

// Opens an offscreen window without a game. The memory that this takes is subtracted from the game's. Draws a
// triangle, as the graphics library loads some of its parts only then.
void ShowEmptyWindow() {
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

// With `NoDrawing`, the graphics library never frees the contents of textures and buffers. So these functions
// don't pass any contents on to it, and add up the size of the textures themselves.
namespace Textures {

std::map<GLuint, std::size_t> bytesOfTexture;
std::size_t totalBytes = 0;

void SetBytes(GLuint texture, std::size_t size) {
    totalBytes += size - std::exchange(bytesOfTexture[texture], size);
}

void CountWithoutUploading() {
    // In epoxy, each OpenGL function is a pointer that is set on the first call. Call `glDeleteTextures` now,
    // or its first call would undo the replacement below. `glTexImage2D` was called when the window was
    // created.
    glDeleteTextures(0, nullptr);
    static const auto TexImage = glTexImage2D;
    static const auto DeleteTextures = glDeleteTextures;
    glTexImage2D = [](GLenum target, GLint level, GLint inner, GLsizei width, GLsizei height, GLint border,
                      GLenum format, GLenum type, const void*) {
        GLint texture = 0;
        glGetIntegerv(GL_TEXTURE_BINDING_2D, &texture);
        SetBytes(static_cast<GLuint>(texture), std::size_t{inner == GL_R8 ? 1u : 4u} *
                                                   static_cast<std::size_t>(width) *
                                                   static_cast<std::size_t>(height));
        TexImage(target, level, inner, 1, 1, border, format, type, nullptr);
    };
    glTexSubImage2D = [](auto...) {};
    glDeleteTextures = [](GLsizei count, const GLuint* textures) {
        for (GLsizei i = 0; i < count; ++i) SetBytes(textures[i], 0);
        DeleteTextures(count, textures);
    };
    glBufferData = [](auto...) {};
    glDrawElements = [](auto...) {};
}

}  // namespace Textures

class MemoryUse {
public:
    // Returns the program's memory without textures: the peak since the previous call if that was the highest
    // of the whole run, otherwise the current value.
    double Megabytes() {
        std::size_t all = 0, pages = 0;
        std::ifstream("/proc/self/statm") >> all >> pages;
        double now = static_cast<double>(pages) * static_cast<double>(sysconf(_SC_PAGESIZE)) / 1e6;
        rusage used{};
        getrusage(RUSAGE_SELF, &used);
        // The system only reports the highest peak of the whole run.
        return used.ru_maxrss > std::exchange(_peak, used.ru_maxrss)
                   ? std::max(now, static_cast<double>(used.ru_maxrss) / 1000)
                   : now;
    }

private:
    long _peak = 0;
};

class Frames {
public:
    Frames(FrameRunner& runner, Loop& loop, double emptyMegabytes)
        : _loop(loop), _emptyMegabytes(emptyMegabytes) {
        _frameBegan = runner.FrameBegan.Subscribe([this] {
            _workBefore = Workers::Current().MainThreadWorkSeconds();
            _allocationsBefore = allocationCount;
            _secondsBefore = ProcessorTime();
        });
        _frameEnded = runner.FrameEnded.Subscribe([this](double) { End(); });
    }

    void Print() {
        if (_milliseconds.empty()) return;
        std::ranges::sort(_longFrames, std::greater(), &LongFrame::Milliseconds);
        for (std::size_t i = 0; i < _longFrames.size() && i < MaxListed; ++i)
            std::printf("\n  %5.1f ms after %.2f s: %s", _longFrames[i].Milliseconds, _longFrames[i].Second,
                        _longFrames[i].News.c_str());
        if (!_longFrames.empty())
            std::printf("\n  %zu frames above %.0f ms of ", _longFrames.size(), LongMilliseconds);
        auto slowest = std::ranges::max_element(_milliseconds);
        double slowestTime = *slowest;
        double second = _endSeconds[static_cast<std::size_t>(slowest - _milliseconds.begin())];
        std::ranges::sort(_milliseconds);
        std::printf(
            "%zu frames: median %.2f ms, 99 of 100 below %.2f ms, slowest %.1f ms after %.1f s; "
            "%d of %d quiet frames allocate",
            _milliseconds.size(), _milliseconds[_milliseconds.size() / 2],
            _milliseconds[_milliseconds.size() * 99 / 100], slowestTime, second, _allocatingFrames,
            _settledFrames);
        if (_allocatingFrames > 0) std::printf(", first after %.2f s", _firstAllocatingSecond);
        std::printf(
            "; above an empty window %.0f MB, %.0f of them pictures, at most (after %.1f s), and "
            "%.0f MB, %.0f of them pictures, at the end\n",
            _peakMemory.All - _emptyMegabytes, _peakMemory.Textures, _peakSecond,
            _current.All - _emptyMegabytes, _current.Textures);
    }

private:
    struct LongFrame {
        double Milliseconds;
        double Second;
        std::string News;
    };

    // Returns the lines that weren't there before.
    static std::string News(const std::string& before, const std::string& now) {
        std::istringstream lines(now);
        std::string news;
        for (std::string line; std::getline(lines, line);) {
            if (("\n" + before).find("\n" + line + "\n") == std::string::npos)
                news += (news.empty() ? "" : ", ") + line;
        }
        return news;
    }

    void End() {
        double passed = ProcessorTime() - _secondsBefore;
        long allocations = allocationCount - _allocationsBefore;
        double work = Workers::Current().MainThreadWorkSeconds() - _workBefore;
        double now = _loop.Time().Now(TimeKind::Real);
        _milliseconds.push_back(static_cast<float>((passed - work) * 1000));
        _endSeconds.push_back(static_cast<float>(now));
        std::string state = _loop.GetWorld().System<StateReport>().Text();
        if (_milliseconds.back() > LongMilliseconds)
            _longFrames.push_back({_milliseconds.back(), now, News(_state, state)});
        double textures = static_cast<double>(Textures::totalBytes) / 1e6;
        _current = {_memoryUse.Megabytes() + textures, textures};
        if (_current.All > _peakMemory.All) {
            _peakMemory = _current;
            _peakSecond = now;
        }
        // Frames in which something happens may allocate, and so may the effects that follow. So only frames
        // that follow `SettlingFrames` quiet ones are counted. Some effects of a frame only show in the next
        // frame's state, so each frame is judged one frame later.
        const bool isQuiet = state == _state && work == 0;
        if (isQuiet && _quietInARow > SettlingFrames) {
            ++_settledFrames;
            if (_previousAllocations > 0 && ++_allocatingFrames == 1)
                _firstAllocatingSecond = _endSeconds[_endSeconds.size() - 2];
        }
        _quietInARow = isQuiet ? _quietInARow + 1 : 0;
        _previousAllocations = allocations;
        _state = std::move(state);
    }

    struct Memory {
        double All = 0;
        double Textures = 0;
    };

    Loop& _loop;
    double _emptyMegabytes;
    double _secondsBefore = 0;
    long _allocationsBefore = 0;
    double _workBefore = 0;
    std::string _state;
    // How long each frame took, and when it ended.
    std::vector<float> _milliseconds;
    std::vector<float> _endSeconds;
    std::vector<LongFrame> _longFrames;
    MemoryUse _memoryUse;
    Memory _current;
    Memory _peakMemory;
    double _peakSecond = 0;
    int _quietInARow = 0;
    long _previousAllocations = 0;
    int _settledFrames = 0;
    int _allocatingFrames = 0;
    double _firstAllocatingSecond = 0;
    Subscription _frameBegan;
    Subscription _frameEnded;
};

bool PlayGame(const char* program, const std::string& file, bool isDrawn, double emptyMegabytes) {
    std::optional<std::string> text = file.empty() ? StayOnMap : SafeFile::ReadStream(file);
    if (!text) throw std::runtime_error("there is no such file");
    std::string_view rest = *text;
    bool isRecorded = file.ends_with(".play");
    PlayFile::Header header{.Size = {1280, 720}};
    if (isRecorded) header = PlayFile::ReadHeader(rest);
    std::string data = (std::filesystem::temp_directory_path() / "pelko-measure-XXXXXX").string();
    if (!mkdtemp(data.data())) return false;
    bool isGood = true;
    {
        Assets assets(Assets::FolderBeside(program));
        Window window(Window::Kind::Offscreen, {.Size = header.Size});
        if (!isDrawn) Textures::CountWithoutUploading();
        AudioEngine audio(AudioEngine::Kind::None);
        SimulatedDevice device(data);
        device.Version = ApplicationSettings::Instance()->Version;
        Quarro::GameProgram game(device, header.Start);
        FrameRunner runner(window, audio, device, game.GetLoop());
        std::optional<Frames> frames;
        std::optional<DrawingCost> drawingCost;
        if (isDrawn)
            drawingCost.emplace(runner, game.GetLoop());
        else
            frames.emplace(runner, game.GetLoop(), emptyMegabytes);
        isGood = isRecorded ? Replay(runner, window, game.GetLoop()).Play(rest)
                            : Robot(runner, window, game.GetLoop(), "").Play(ParseRobotScript(rest));
        if (frames) frames->Print();
        if (drawingCost) drawingCost->Print();
    }
    std::filesystem::remove_all(data);
    return isGood;
}

// Runs this program again with `mode` as its first argument. Each measurement needs a process of its own,
// because a process's peak memory never falls. Returns that peak in megabytes. If the new process fails, this
// one exits, too.
double RunInNewProcess(const char* mode, const char* file, const std::string& emptyMegabytes) {
    std::fflush(stdout);
    pid_t child = fork();
    if (child == 0) {
        execl("/proc/self/exe", "measure", mode, file, emptyMegabytes.c_str(), nullptr);
        _exit(1);
    }
    int result = 0;
    rusage used{};
    if (child < 0 || wait4(child, &result, 0, &used) < 0 || result != 0) {
        std::fprintf(stderr, "%s could not be measured\n", *file ? file : mode);
        std::exit(1);
    }
    return static_cast<double>(used.ru_maxrss) / 1000;
}

}  // namespace

int main(int count, char** arguments) {
    if (count == 4 && arguments[1] == std::string_view(EmptyWindowMode)) {
        ShowEmptyWindow();
        return 0;
    }
    if (count == 4 &&
        (arguments[1] == std::string_view(PlayMode) || arguments[1] == std::string_view(DrawMode))) {
        try {
            return PlayGame("/proc/self/exe", arguments[2], arguments[1] == std::string_view(DrawMode),
                            std::stod(arguments[3]))
                       ? 0
                       : 1;
        } catch (const std::exception& error) {
            std::fprintf(stderr, "%s\n", error.what());
            return 1;
        }
    }
    setenv(NoDrawing, "1", 1);
    setenv("TZ", "UTC", 1);
    std::string empty = std::to_string(RunInNewProcess(EmptyWindowMode, "", "0"));
    std::vector<const char*> files(arguments + 1, arguments + count);
    if (files.empty()) files.push_back("");
    for (const char* file : files) {
        std::printf("%s: ", *file ? std::filesystem::path(file).stem().c_str() : "the map");
        RunInNewProcess(PlayMode, file, empty);
        if (*file && !std::filesystem::is_regular_file(file)) continue;
        unsetenv(NoDrawing);
        RunInNewProcess(DrawMode, file, empty);
        setenv(NoDrawing, "1", 1);
    }
}
