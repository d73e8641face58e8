// Plays recordings and robot scripts, and reports their frame times and the game's peak memory:
//     measure FILE...
//     measure tests/play/levels/05-*.play
//     measure <(tools/way)
// Without a file, the game stays on the map for a while. The longest frames are listed, each with the lines
// that it added to the game's `StateReport`. Frame times leave out drawing, and work that the game normally
// does on other threads. A second run measures drawing, unless FILE is a pipe, which can only be read once.
// Memory includes textures ("pictures"), as phones have no separate memory for them.
#include "engine/audio/AudioEngine.h"
#include "engine/base/ThreadCpuSeconds.h"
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
constexpr const char* NoDrawingVariable = "GALLIUM_NOOP";
constexpr const char* StayOnMapScript = "ask returning\nwait 20";
// Longer frames are listed.
constexpr double LongFrameMilliseconds = 8;
constexpr int SettlingFrames = 30;
constexpr std::size_t MaxListedFrames = 30;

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
    window.TakeScreenshot();
}

// With `NoDrawingVariable`, the graphics library never frees the contents of textures and buffers. So these
// functions keep all contents from the library, and add up how much memory the textures would take.
namespace Textures {

std::map<GLuint, std::size_t> bytesOfTexture;
std::size_t totalBytes = 0;

void SetBytes(GLuint texture, std::size_t size) {
    totalBytes += size - std::exchange(bytesOfTexture[texture], size);
}

void CountWithoutUploading() {
    // In epoxy, each OpenGL function is a pointer that is set on the first call. Call `glDeleteTextures` now,
    // or its first call would undo the replacement below. `glTexImage2D` has already been called, when the
    // window was created.
    glDeleteTextures(0, nullptr);
    static const auto TexImage = glTexImage2D;
    static const auto DeleteTextures = glDeleteTextures;
    glTexImage2D = [](GLenum target, GLint level, GLint internalFormat, GLsizei width, GLsizei height,
                      GLint border, GLenum format, GLenum type, const void*) {
        GLint texture = 0;
        glGetIntegerv(GL_TEXTURE_BINDING_2D, &texture);
        SetBytes(static_cast<GLuint>(texture), std::size_t{internalFormat == GL_R8 ? 1u : 4u} *
                                                   static_cast<std::size_t>(width) *
                                                   static_cast<std::size_t>(height));
        TexImage(target, level, internalFormat, 1, 1, border, format, type, nullptr);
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
    // Returns how much memory the program uses now, without textures. If a new peak has been reached since
    // the previous call, returns that peak instead.
    double MeasureMegabytes() {
        std::size_t totalPages = 0, residentPages = 0;
        std::ifstream("/proc/self/statm") >> totalPages >> residentPages;
        double megabytesNow =
            static_cast<double>(residentPages) * static_cast<double>(sysconf(_SC_PAGESIZE)) / 1e6;
        rusage usage{};
        getrusage(RUSAGE_SELF, &usage);
        return usage.ru_maxrss > std::exchange(_peakKilobytes, usage.ru_maxrss)
                   ? std::max(megabytesNow, static_cast<double>(usage.ru_maxrss) / 1000)
                   : megabytesNow;
    }

private:
    // The peak of the whole run so far. The system reports no other.
    long _peakKilobytes = 0;
};

class FrameStatistics {
public:
    FrameStatistics(FrameRunner& runner, Loop& loop, double emptyWindowMegabytes)
        : _loop(loop), _emptyWindowMegabytes(emptyWindowMegabytes) {
        _frameBegan = runner.FrameBegan.Subscribe([this] {
            _workSecondsBefore = Workers::Current().MainThreadWorkSeconds();
            _allocationsBefore = allocationCount;
            _cpuSecondsBefore = ThreadCpuSeconds();
        });
        _frameEnded = runner.FrameEnded.Subscribe([this](double) { EndFrame(); });
    }

    void Print() {
        if (_frameMilliseconds.empty()) return;
        std::ranges::sort(_longFrames, std::greater(), &LongFrame::Milliseconds);
        for (std::size_t i = 0; i < _longFrames.size() && i < MaxListedFrames; ++i)
            std::printf("\n  %5.1f ms after %.2f s: %s", _longFrames[i].Milliseconds, _longFrames[i].Second,
                        _longFrames[i].AddedLines.c_str());
        if (!_longFrames.empty())
            std::printf("\n  %zu frames above %.0f ms of ", _longFrames.size(), LongFrameMilliseconds);
        auto slowest = std::ranges::max_element(_frameMilliseconds);
        double slowestMilliseconds = *slowest;
        double second = _endSeconds[static_cast<std::size_t>(slowest - _frameMilliseconds.begin())];
        std::ranges::sort(_frameMilliseconds);
        std::printf(
            "%zu frames: median %.2f ms, 99 of 100 below %.2f ms, slowest %.1f ms after %.1f s; "
            "%d of %d quiet frames allocate",
            _frameMilliseconds.size(), _frameMilliseconds[_frameMilliseconds.size() / 2],
            _frameMilliseconds[_frameMilliseconds.size() * 99 / 100], slowestMilliseconds, second,
            _allocatingFrameCount, _settledFrameCount);
        if (_allocatingFrameCount > 0) std::printf(", first after %.2f s", _firstAllocatingSecond);
        std::printf(
            "; above an empty window %.0f MB, %.0f of them pictures, at most (after %.1f s), and "
            "%.0f MB, %.0f of them pictures, at the end\n",
            _peakMemory.All - _emptyWindowMegabytes, _peakMemory.Textures, _peakSecond,
            _currentMemory.All - _emptyWindowMegabytes, _currentMemory.Textures);
    }

private:
    struct LongFrame {
        double Milliseconds;
        double Second;
        std::string AddedLines;
    };

    // Returns the lines of `state` that weren't in `previousState`.
    static std::string AddedLines(const std::string& previousState, const std::string& state) {
        std::istringstream lines(state);
        std::string addedLines;
        for (std::string line; std::getline(lines, line);) {
            if (("\n" + previousState).find("\n" + line + "\n") == std::string::npos)
                addedLines += (addedLines.empty() ? "" : ", ") + line;
        }
        return addedLines;
    }

    void EndFrame() {
        double cpuSeconds = ThreadCpuSeconds() - _cpuSecondsBefore;
        long allocations = allocationCount - _allocationsBefore;
        double workSeconds = Workers::Current().MainThreadWorkSeconds() - _workSecondsBefore;
        double now = _loop.Time().Now(TimeKind::Real);
        _frameMilliseconds.push_back(static_cast<float>((cpuSeconds - workSeconds) * 1000));
        _endSeconds.push_back(static_cast<float>(now));
        std::string state = _loop.GetWorld().System<StateReport>().Text();
        if (_frameMilliseconds.back() > LongFrameMilliseconds)
            _longFrames.push_back({_frameMilliseconds.back(), now, AddedLines(_previousState, state)});
        double textures = static_cast<double>(Textures::totalBytes) / 1e6;
        _currentMemory = {_memoryUse.MeasureMegabytes() + textures, textures};
        if (_currentMemory.All > _peakMemory.All) {
            _peakMemory = _currentMemory;
            _peakSecond = now;
        }
        // Count the quiet frames that allocate. Frames in which something happens may allocate, and so may
        // the `SettlingFrames` after them. Some effects of a frame only show in the next frame's state, so
        // each frame is judged one frame later.
        const bool isQuiet = state == _previousState && workSeconds == 0;
        if (isQuiet && _quietFramesInARow > SettlingFrames) {
            ++_settledFrameCount;
            if (_previousAllocations > 0 && ++_allocatingFrameCount == 1)
                _firstAllocatingSecond = _endSeconds[_endSeconds.size() - 2];
        }
        _quietFramesInARow = isQuiet ? _quietFramesInARow + 1 : 0;
        _previousAllocations = allocations;
        _previousState = std::move(state);
    }

    struct Megabytes {
        double All = 0;
        double Textures = 0;
    };

    Loop& _loop;
    double _emptyWindowMegabytes;
    double _cpuSecondsBefore = 0;
    long _allocationsBefore = 0;
    double _workSecondsBefore = 0;
    // The text of the `StateReport` after the previous frame.
    std::string _previousState;
    // How long each frame took, and when it ended.
    std::vector<float> _frameMilliseconds;
    std::vector<float> _endSeconds;
    std::vector<LongFrame> _longFrames;
    MemoryUse _memoryUse;
    Megabytes _currentMemory;
    Megabytes _peakMemory;
    double _peakSecond = 0;
    int _quietFramesInARow = 0;
    long _previousAllocations = 0;
    int _settledFrameCount = 0;
    int _allocatingFrameCount = 0;
    double _firstAllocatingSecond = 0;
    Subscription _frameBegan;
    Subscription _frameEnded;
};

bool PlayGame(const char* program, const std::string& file, bool measuresDrawing,
              double emptyWindowMegabytes) {
    std::optional<std::string> text = file.empty() ? StayOnMapScript : SafeFile::ReadFileOrPipe(file);
    if (!text) throw std::runtime_error("there is no such file");
    std::string_view script = *text;
    bool isRecorded = file.ends_with(".play");
    PlayFile::Header header{.Size = {1280, 720}};
    if (isRecorded) header = PlayFile::TakeHeader(script);
    std::string dataFolder = (std::filesystem::temp_directory_path() / "pelko-measure-XXXXXX").string();
    if (!mkdtemp(dataFolder.data())) return false;
    bool succeeded = true;
    {
        Assets assets(Assets::FindFolder(program));
        Window window(Window::Kind::Offscreen, {.Size = header.Size});
        if (!measuresDrawing) Textures::CountWithoutUploading();
        AudioEngine audio(AudioEngine::Kind::None);
        SimulatedDevice device(dataFolder);
        device.Version = ApplicationSettings::Instance()->Version;
        Quarro::GameProgram game(device, header.Start);
        FrameRunner runner(window, audio, device, game.GetLoop());
        std::optional<FrameStatistics> frameStatistics;
        std::optional<DrawingCost> drawingCost;
        if (measuresDrawing)
            drawingCost.emplace(runner, game.GetLoop());
        else
            frameStatistics.emplace(runner, game.GetLoop(), emptyWindowMegabytes);
        succeeded = isRecorded ? Replay(runner, window, game.GetLoop()).Play(script)
                               : Robot(runner, window, game.GetLoop(), "").Play(ParseRobotScript(script));
        if (frameStatistics) frameStatistics->Print();
        if (drawingCost) drawingCost->Print();
    }
    std::filesystem::remove_all(dataFolder);
    return succeeded;
}

// Runs this program again with `mode` as its first argument. Each measurement needs a process of its own,
// because a process's peak memory never falls. Returns that peak in megabytes. If the new process fails, this
// one exits, too.
double MeasureInNewProcess(const char* mode, const char* file, const std::string& emptyWindowMegabytes) {
    std::fflush(stdout);
    pid_t child = fork();
    if (child == 0) {
        execl("/proc/self/exe", "measure", mode, file, emptyWindowMegabytes.c_str(), nullptr);
        _exit(1);
    }
    int result = 0;
    rusage usage{};
    if (child < 0 || wait4(child, &result, 0, &usage) < 0 || result != 0) {
        std::fprintf(stderr, "%s could not be measured\n", *file ? file : mode);
        std::exit(1);
    }
    return static_cast<double>(usage.ru_maxrss) / 1000;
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
    setenv(NoDrawingVariable, "1", 1);
    setenv("TZ", "UTC", 1);
    std::string emptyWindowMegabytes = std::to_string(MeasureInNewProcess(EmptyWindowMode, "", "0"));
    std::vector<const char*> files(arguments + 1, arguments + count);
    if (files.empty()) files.push_back("");
    for (const char* file : files) {
        std::printf("%s: ", *file ? std::filesystem::path(file).stem().c_str() : "the map");
        MeasureInNewProcess(PlayMode, file, emptyWindowMegabytes);
        if (*file && !std::filesystem::is_regular_file(file)) continue;
        unsetenv(NoDrawingVariable);
        MeasureInNewProcess(DrawMode, file, emptyWindowMegabytes);
        setenv(NoDrawingVariable, "1", 1);
    }
}
