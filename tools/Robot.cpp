// Plays the game from a script or a recording, without showing it. With --screen, the player takes over in a
// window once the script has finished.

#include "engine/scripts/Robot.h"

#include "engine/audio/AudioEngine.h"
#include "engine/base/Log.h"
#include "engine/data/Assets.h"
#include "engine/data/FolderLock.h"
#include "engine/data/SafeFile.h"
#include "engine/device/SimulatedDevice.h"
#include "engine/graphics/Renderer.h"
#include "engine/graphics/Window.h"
#include "engine/input/SdlInputSource.h"
#include "engine/run/FrameRunner.h"
#include "engine/scripts/Recorder.h"
#include "engine/scripts/Replay.h"
#include "engine/scripts/StateReport.h"
#include "game/app/program/GameProgram.h"
#include "game/services/appmodules/ApplicationSettings.h"

#include <atomic>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <optional>
#include <set>
#include <sstream>

#include <sndfile.h>

using namespace Engine;
using Corvane::AppModules::Settings::Application::ApplicationSettings;

namespace {

constexpr const char* Usage =
    "usage: robot SCRIPT|RECORDING.play [--pictures DIR [--every SECONDS]] [--data DIR] [--assets DIR] "
    "[--size WxH]\n"
    "             [--sound FILE.wav] [--record RECORDING.play] [--watch] [--overdraw] [--screen]\n";

struct Options {
    // The script or recording to play.
    std::string ScriptPath;
    std::string PictureFolder;
    // The folder for the player's files. If empty, the run uses a temporary one.
    std::string DataFolder;
    // A folder whose assets take precedence over the game's.
    std::string AssetFolder;
    // The file to record this run to.
    std::string RecordingPath;
    // The file to write the sound to.
    std::string SoundPath;
    Vector2Int Size{1280, 720};
    bool IsOnScreen = false;
    // For extra pictures, besides those that the script takes; 0 for none.
    double PictureIntervalSeconds = 0;
    // Whether to print each new line of the `StateReport`, with the time at which it appeared.
    bool PrintsState = false;

    bool IsReplay() const { return ScriptPath.ends_with(".play"); }
};

bool ParseArguments(int count, char** arguments, Options& options) {
    for (int i = 1; i < count; ++i) {
        std::string argument = arguments[i];
        std::string* text = argument == "--pictures" ? &options.PictureFolder
                            : argument == "--data"   ? &options.DataFolder
                            : argument == "--assets" ? &options.AssetFolder
                            : argument == "--record" ? &options.RecordingPath
                            : argument == "--sound"  ? &options.SoundPath
                                                     : nullptr;
        if (text && i + 1 < count) {
            *text = arguments[++i];
        } else if (argument == "--size" && i + 1 < count) {
            if (std::sscanf(arguments[++i], "%dx%d", &options.Size.X, &options.Size.Y) != 2) return false;
        } else if (argument == "--every" && i + 1 < count) {
            options.PictureIntervalSeconds = std::atof(arguments[++i]);
        } else if (argument == "--screen") {
            options.IsOnScreen = true;
        } else if (argument == "--watch") {
            options.PrintsState = true;
        } else if (argument == "--overdraw") {
            Renderer::ShowsOverdraw = true;
        } else if (options.ScriptPath.empty() && argument[0] != '-') {
            options.ScriptPath = argument;
        } else {
            return false;
        }
    }
    // Recordings begin without any of the player's files, so that they can be replayed anywhere.
    if (!options.RecordingPath.empty() && !options.DataFolder.empty()) return false;
    // Sound is either played or written to a file.
    if (options.IsOnScreen && !options.SoundPath.empty()) return false;
    return options.IsOnScreen || !options.ScriptPath.empty();
}

std::string MakeTemporaryFolder() {
    std::string pattern = (std::filesystem::temp_directory_path() / "pelko-robot-XXXXXX").string();
    if (!mkdtemp(pattern.data())) throw std::runtime_error("can't create a folder for the player's files");
    return pattern;
}

// Prints each line of the `StateReport` that wasn't there in the previous frame.
Subscription PrintStateChanges(FrameRunner& runner, Loop& loop) {
    return runner.FrameEnded.Subscribe([&loop, before = std::set<std::string>()](double) mutable {
        std::istringstream text(loop.GetWorld().System<StateReport>().Text());
        std::set<std::string> now;
        for (std::string line; std::getline(text, line);) {
            if (!before.contains(line))
                std::printf("%7.2f %s\n", loop.Time().Now(TimeKind::Real), line.c_str());
            now.insert(std::move(line));
        }
        before = std::move(now);
    });
}

// Takes a picture every `seconds`, named after its time.
Subscription TakePictures(FrameRunner& runner, Loop& loop, const std::string& folder, double seconds) {
    return runner.FrameEnded.Subscribe([&runner, &loop, folder, seconds, nextTime = seconds](double) mutable {
        double now = loop.Time().Now(TimeKind::Real);
        if (now < nextTime) return;
        nextTime += seconds;
        char name[32];
        std::snprintf(name, sizeof name, "/%07.2f.png", now);
        runner.TakeScreenshot().SavePng(folder + name);
    });
}

Subscription WriteSound(FrameRunner& runner, const AudioEngine& audio, const std::string& path) {
    SF_INFO info{
        .samplerate = AudioEngine::RecordedRate, .channels = 2, .format = SF_FORMAT_WAV | SF_FORMAT_PCM_16};
    std::shared_ptr<SNDFILE> file(sf_open(path.c_str(), SFM_WRITE, &info), sf_close);
    if (!file) throw std::runtime_error("the sound can't be written to " + path);
    // Samples slightly beyond the full range would wrap around as integers.
    sf_command(file.get(), SFC_SET_CLIPPING, nullptr, SF_TRUE);
    return runner.FrameEnded.Subscribe([&audio, file](double) {
        std::span<const float> samples = audio.RecordedSamples();
        sf_write_float(file.get(), samples.data(), static_cast<sf_count_t>(samples.size()));
    });
}

// Returns the date on which this run begins: `firstDate` in a new data folder, otherwise a day after the
// previous run. Also saves the date for the next run.
DateTime AdvanceDate(const std::string& dataFolder, DateTime firstDate) {
    std::string dateFile = dataFolder + "/next-day";
    DateTime date = DateTime::Parse(SafeFile::Read(dateFile).value_or("")).value_or(firstDate);
    SafeFile::Write(dateFile, (date + TimeSpan::Days(1)).ToText());
    return date;
}

// Returns false if the script failed, or if a replay differed from its recording.
bool RunGame(const Options& options, std::string_view script, const std::string& dataFolder,
             const char* programPath) {
    PlayFile::Header header{.Size = options.Size};
    std::vector<RobotStep> steps;
    if (options.IsReplay())
        header = PlayFile::TakeHeader(script);
    else
        steps = ParseRobotScript(script);
    FolderLock folder(dataFolder, {"preferences"});
    if (!options.DataFolder.empty() && !folder.IsHeldByOther())
        header.Start.Date = AdvanceDate(dataFolder, header.Start.Date);

    Assets assets(Assets::FindFolder(programPath), options.AssetFolder);
    Window::Kind kind = options.IsOnScreen              ? Window::Kind::Screen
                        : options.PictureFolder.empty() ? Window::Kind::None
                                                        : Window::Kind::Offscreen;
    Window window(kind, {.Size = header.Size});
    AudioEngine audio(options.IsOnScreen          ? AudioEngine::Kind::Speakers
                      : options.SoundPath.empty() ? AudioEngine::Kind::None
                                                  : AudioEngine::Kind::Recorded);
    SimulatedDevice device(folder.Path());
    device.Version = ApplicationSettings::Instance()->Version;
    Subscription closeSubscription =
        window.CloseRequested.Subscribe([&device] { device.QuitRequested.Next(); });
    Quarro::GameProgram game(device, header.Start,
                             folder.IsHeldByOther() ? "AlreadyRunningScene" : "StartScene");
    Loop& loop = game.GetLoop();
    FrameRunner runner(window, audio, device, loop);
    Subscription stateSubscription = options.PrintsState ? PrintStateChanges(runner, loop) : Subscription();
    Subscription soundSubscription =
        options.SoundPath.empty() ? Subscription() : WriteSound(runner, audio, options.SoundPath);
    Subscription pictureSubscription;
    if (options.PictureIntervalSeconds > 0 && !options.PictureFolder.empty())
        pictureSubscription =
            TakePictures(runner, loop, options.PictureFolder, options.PictureIntervalSeconds);
    std::optional<Recorder> recorder;
    if (!options.RecordingPath.empty())
        recorder.emplace(options.RecordingPath, header.Start, runner, window, loop);

    // Only draw frames that a picture is taken of.
    loop.SetDrawsFrames(false);
    bool hasSucceeded = options.IsReplay() ? Replay(runner, window, loop).Play(script)
                                           : Robot(runner, window, loop, options.PictureFolder).Play(steps);
    if (!hasSucceeded || !options.IsOnScreen) return hasSucceeded;
    loop.SetDrawsFrames(true);
    SdlInputSource input(window, loop.GetWorld().System<InputState>());
    runner.RunInRealTime();
    return true;
}

bool Play(const Options& options, const char* programPath) {
    std::string script;
    if (!options.ScriptPath.empty()) {
        std::optional<std::string> fileText = SafeFile::ReadFileOrPipe(options.ScriptPath);
        if (!fileText) throw RobotScriptError("there is no such file");
        script = std::move(*fileText);
    }
    std::string dataFolder = options.DataFolder.empty() ? MakeTemporaryFolder() : options.DataFolder;
    std::filesystem::create_directories(dataFolder);
    if (!options.PictureFolder.empty()) std::filesystem::create_directories(options.PictureFolder);
    bool hasSucceeded = RunGame(options, script, dataFolder, programPath);
    if (options.DataFolder.empty()) {
        std::filesystem::remove_all(dataFolder);
        std::filesystem::remove(FolderLock::LockFilePath(dataFolder));
    }
    return hasSucceeded;
}

}  // namespace

int main(int count, char** arguments) {
    // Use the same time zone everywhere, so that recordings always end the same way.
    setenv("TZ", "UTC", 1);
    Options options;
    if (!ParseArguments(count, arguments, options)) {
        std::fputs(Usage, stderr);
        return 2;
    }
    // Logged errors also make the exit code 1, so that they don't go unnoticed.
    std::atomic<bool> hasErrors = false;
    Log::Listen([&hasErrors](const LogLine& line) {
        if (line.Level >= LogLevel::Error) hasErrors = true;
    });
    try {
        const bool hasSucceeded = Play(options, arguments[0]);
        if (hasSucceeded && hasErrors) std::fputs("The script finished, but there were errors\n", stderr);
        return hasSucceeded && !hasErrors ? 0 : 1;
    } catch (const RobotScriptError& error) {
        std::fprintf(stderr, "%s: %s\n", options.ScriptPath.c_str(), error.what());
        return 2;
    } catch (const PlayFile::Error& error) {
        std::fprintf(stderr, "%s: %s\n", options.ScriptPath.c_str(), error.what());
        return 2;
    } catch (...) {
        Log::Exception("the robot can't continue", std::current_exception());
        return 1;
    }
}
