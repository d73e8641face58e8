/*
 * Writes a run to a file while it happens. The constructor writes the header and then subscribes
 * to the window's size, input events, script requests and ended frames, so lines appear in the
 * order of these events. Frames of equal length are counted first and written as one line.
 * `WriteLine` writes the counted frames before its own line, because an event must stay behind the
 * frames that it followed.
 */
#include "engine/scripts/Recorder.h"

#include "engine/graphics/Window.h"
#include "engine/input/InputState.h"
#include "engine/run/FrameRunner.h"
#include "engine/scene/Loop.h"
#include "engine/scripts/ScriptRequests.h"

namespace Engine {

using PlayFile::NumberText;

Recorder::Recorder(const std::string& path, const RunStart& start, FrameRunner& runner, Window& window,
                   Loop& loop)
    : _world(loop.GetWorld()), _file(path, std::ios::binary) {
    if (!_file) throw std::runtime_error(path + ": cannot be written");
    Vector2Int size = window.Size().Value();
    _file << PlayFile::HeaderText({start, size});
    window.Size()
        .Subscribe([this, size](Vector2Int now) mutable {
            // The header already holds the first size, so a line is written just when the size
            // differs from the last one known.
            if (std::exchange(size, now) != now)
                WriteLine("size " + NumberText(now.X) + " " + NumberText(now.Y));
        })
        .AddTo(_disposables);
    _world.System<InputState>()
        .EventReceived
        .Subscribe([this](const InputEvent* event) { WriteLine("input " + PlayFile::InputText(*event)); })
        .AddTo(_disposables);
    _world.System<ScriptRequests>()
        .Asked.Subscribe([this](const std::string& request) { WriteLine("ask " + request); })
        .AddTo(_disposables);
    runner.FrameEnded.Subscribe([this](double seconds) { RecordFrame(seconds); }).AddTo(_disposables);
}

// Also writes the frames still counted. The world has to exist until then, as its state is read
// here.
Recorder::~Recorder() { WriteState(); }

void Recorder::RecordFrame(double seconds) {
    // Compares exactly, as `Replay` has to run frames of the very same length.
    if (seconds != _frameSeconds) WriteFrames();
    _frameSeconds = seconds;
    ++_unwrittenFrames;
    _secondsSinceState += seconds;
    if (_secondsSinceState >= SecondsBetweenStates) WriteState();
}

// Three frames of 0.5 s become "frame 0.5 x 3", and a single one "frame 0.5".
void Recorder::WriteFrames() {
    if (_unwrittenFrames == 0) return;
    _file << "frame " << NumberText(_frameSeconds);
    if (_unwrittenFrames > 1) _file << " x " << _unwrittenFrames;
    _file << "\n";
    _unwrittenFrames = 0;
}

void Recorder::WriteLine(const std::string& line) {
    WriteFrames();
    _file << line << "\n";
}

void Recorder::WriteState() {
    _secondsSinceState = 0;
    StateSnapshot now = TakeSnapshot(_world);
    // Goes through `WriteLine`, so the state comes after all the frames that led to it. The lines
    // below can go straight to the file, as no frames are waiting any more.
    WriteLine("state " + NumberText(HashOf(now)));
    // Compared with the state written last. That one is empty at first, so the first `state` line
    // is followed by all values.
    for (const auto& [name, value] : _state) {
        if (!now.contains(name)) _file << "- " << name << "\n";
    }
    for (const auto& [name, value] : now) {
        auto previous = _state.find(name);
        if (previous == _state.end() || previous->second != value)
            _file << "+ " << name << " = " << value << "\n";
    }
    // Hands the buffered text to the system, so that it isn't lost if the game crashes later.
    _file.flush();
    _state = std::move(now);
}

}  // namespace Engine
