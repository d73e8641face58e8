/*
 * Plays a recording by feeding its lines to the game in order: frames are run, and input, requests
 * and window sizes are passed on. At a `state` line, `Play` first brings the recorded state up to
 * date from the change lines below it, then `Compare` checks the hash of the game's own state. The
 * first difference is kept as text and ends the run, unless the recording contains expectations.
 */
#include "engine/scripts/Replay.h"

#include "engine/graphics/Window.h"
#include "engine/input/InputState.h"
#include "engine/run/FrameRunner.h"
#include "engine/scene/Loop.h"
#include "engine/scripts/PlayFile.h"
#include "engine/scripts/ScriptRequests.h"

#include <cstdio>

namespace Engine {

using PlayFile::ReadNumber;
using PlayFile::TakeLine;
using PlayFile::TakeWord;

Replay::Replay(FrameRunner& runner, Window& window, Loop& loop)
    : _runner(runner), _window(window), _loop(loop), _input(loop.GetWorld().System<InputState>()) {}

bool Replay::Play(std::string_view text) {
    constexpr std::string_view ExpectPrefix = "ask expect ";
    bool mustMatchStates = text.find(ExpectPrefix) == text.npos;
    while (!text.empty()) {
        std::string_view line = TakeLine(text);
        if (line.starts_with(ExpectPrefix)) {
            // Cuts off just "ask ", so the request still begins with "expect".
            if (_loop.GetWorld().System<ScriptRequests>().Ask(line.substr(4))) continue;
            std::printf("Expected \"%s\".\n", std::string(line.substr(ExpectPrefix.size())).c_str());
            return ReportDifference();
        }
        if (!line.starts_with("state ")) {
            Execute(line);
            continue;
        }
        // These lines belong to the `state` line above. They are applied before comparing, since
        // `Compare` describes a difference with the recorded values.
        while (text.starts_with("+ ") || text.starts_with("- ")) {
            std::string_view change = TakeLine(text);
            std::size_t separator = change.find(" = ");
            // In "+ Hero place = 1 2 0", the separator is at 12, so the name is the 10 characters
            // from 2 on: "Hero place". A "-" line has no value, and its name reaches to the end.
            std::string name(change.substr(2, separator == change.npos ? separator : separator - 2));
            if (change[0] == '-')
                _recordedState.erase(name);
            else if (separator != change.npos)
                _recordedState[name] = change.substr(separator + 3);
        }
        // After the first difference nothing is compared any more, as later ones may just follow
        // from it.
        if (_difference.empty()) Compare(line.substr(6));
        if (mustMatchStates && !_difference.empty()) return ReportDifference();
    }
    return true;
}

void Replay::Execute(std::string_view line) {
    std::string_view verb = TakeWord(line);
    if (verb == "frame") {
        auto seconds = ReadNumber<double>(TakeWord(line));
        // "frame 0.5 x 3" runs three frames. With nothing behind the length, the word is empty and
        // one frame runs.
        int count = TakeWord(line) == "x" ? ReadNumber<int>(line) : 1;
        for (int i = 0; i < count; ++i) _runner.RunFrame(seconds);
    } else if (verb == "input") {
        PlayFile::ReadInput(line, [this](const InputEvent& event) { _input.HandleEvent(event); });
    } else if (verb == "ask") {
        // The answer is ignored. `Play` handles the expectations itself.
        _loop.GetWorld().System<ScriptRequests>().Ask(line);
    } else if (verb == "size") {
        // Taken first, so that just the height is left in the line.
        int width = ReadNumber<int>(TakeWord(line));
        _window.SetSize({width, ReadNumber<int>(line)});
    } else {
        throw PlayFile::Error("\"" + std::string(verb) + "\" makes no sense in a recording");
    }
}

void Replay::Compare(std::string_view hash) {
    StateSnapshot now = TakeSnapshot(_loop.GetWorld());
    // The recording has a hash for each state, so values are compared by name only once the hashes
    // differ.
    if (HashOf(now) == ReadNumber<std::uint64_t>(hash)) return;
    char time[32];
    std::snprintf(time, sizeof time, "after %.2f s: ", _loop.Time().Now(TimeKind::Real));
    _difference = time + DescribeDifference(_recordedState, now);
}

bool Replay::ReportDifference() const {
    std::printf("%s\n", _difference.empty() ? "Until then, all went as recorded." : _difference.c_str());
    return false;
}

}  // namespace Engine
