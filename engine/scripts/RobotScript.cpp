/*
 * Turns a script's text into the list of steps that a `Robot` plays. `ParseRobotScript` goes
 * through the unrolled lines, splits each into words and gives them to a `StepReader`, which hands
 * them out from left to right. `ReadStep` looks up the first word in `Commands`, and the function
 * found there takes the words it needs and fills in the step. Words left over are an error, and
 * errors get their line number at the end, in `ParseRobotScript`.
 */
#include "engine/scripts/RobotScript.h"

#include "engine/scripts/ScriptLines.h"

#include <algorithm>
#include <charconv>
#include <optional>
#include <unordered_map>

namespace Engine {

namespace {

// The whole word must be a number: "1.5" is one, but "1.5s" isn't, as parsing stops before the
// "s". A number in quotes counts as text, so scripts can use quotes to keep a name like "7" from
// being read as a number.
std::optional<double> ToNumber(const ScriptWord& word) {
    double number = 0;
    const char* end = word.Text.data() + word.Text.size();
    auto [parsedEnd, error] = std::from_chars(word.Text.data(), end, number);
    if (word.IsQuoted || error != std::errc() || parsedEnd != end) return std::nullopt;
    return number;
}

// Reads the words of a line one after the other. In errors, `name` says which part of the line is wrong.
class StepReader {
public:
    StepReader(std::vector<ScriptWord> words) : _words(std::move(words)) {}

    // Moves on only after success, so `_next` still points at the wrong word when this throws.
    double Number(const char* name) {
        std::optional<double> number = _next < _words.size() ? ToNumber(_words[_next]) : std::nullopt;
        if (!number) throw RobotScriptError(std::string(name) + " should be a number");
        ++_next;
        return *number;
    }
    bool IsNumberNext() const { return _next < _words.size() && ToNumber(_words[_next]); }
    // The fallback is only for a line that has ended. Another word here must be a number, or
    // `Number` throws.
    double SecondsOr(double fallback) { return _next < _words.size() ? Number("the time") : fallback; }
    Vector2 Point() {
        auto x = static_cast<float>(Number("X"));
        return {x, static_cast<float>(Number("Y"))};
    }
    std::string Text(const char* name) {
        if (_next >= _words.size()) throw RobotScriptError(std::string(name) + " is missing");
        return _words[_next++].Text;
    }
    // Returns all words up to the word `end`, or up to the line's end. With `mayEndInNumber`, leaves out a
    // number at the line's end. If the first word is a text in quotes, returns only that.
    std::string Phrase(const char* name, std::string_view end = {}, bool mayEndInNumber = false) {
        std::string phrase = Text(name);
        // `Text` has already moved on, so the word it returned is the one before `_next`.
        if (_words[_next - 1].IsQuoted) return phrase;
        while (_next < _words.size()) {
            const ScriptWord& word = _words[_next];
            // The first word is never compared with `end`, as `Text` took it above, so a phrase
            // has at least one word.
            if (!end.empty() && word.Text == end) break;
            // Only the line's last word can be the time: "key 1 2 0.5" gives the phrase "1 2" and
            // leaves 0.5. In "key 1", the 1 is the first word and so stays the name.
            if (mayEndInNumber && _next + 1 == _words.size() && ToNumber(word)) break;
            phrase += " " + word.Text;
            ++_next;
        }
        return phrase;
    }
    bool TrySkip(std::string_view word) {
        bool isNext = _next < _words.size() && _words[_next].Text == word;
        _next += isNext;
        return isNext;
    }
    void End() const {
        if (_next < _words.size()) throw RobotScriptError("\"" + _words[_next].Text + "\" is unexpected");
    }

private:
    std::vector<ScriptWord> _words;
    // Index of the next unread word; equals the size of `_words` once all are read.
    std::size_t _next = 0;
};

constexpr double DefaultPressSeconds = 0.1;
constexpr double DefaultTimeoutSeconds = 30;

using Kind = RobotStep::Kind;
using ArgumentReader = void (*)(RobotStep& step, StepReader& words);

// "key A B until Gold 40 within 5" gives the names "A B", the awaited words "Gold 40" and 5
// seconds. The 40 stays in the text because only the names are read with `mayEndInNumber`.
void ReadButtons(RobotStep& step, StepReader& words) {
    step.Text = words.Phrase("the name", "until", true);
    if (words.TrySkip("until")) {
        step.AwaitedWords = words.Phrase("the text", "within");
        step.Seconds = words.TrySkip("within") ? words.Number("the time") : DefaultTimeoutSeconds;
    } else {
        step.Seconds = words.SecondsOr(DefaultPressSeconds);
    }
}

// Expects the caller to have set `PressMode`. No time is read here, so a number at the end belongs
// to the names: "press key 1 2" presses two keys.
void ReadPressOrRelease(RobotStep& step, StepReader& words) {
    std::string device = words.Text("\"key\" or \"pad\"");
    if (device != "key" && device != "pad") throw RobotScriptError("it should be \"key\" or \"pad\"");
    step.Action = device == "key" ? Kind::Key : Kind::Pad;
    step.Text = words.Phrase("the name");
}

// The keys are views of string literals, which live as long as the program. A command doesn't have
// to check for surplus words, since `ReadStep` does that after it.
const std::unordered_map<std::string_view, ArgumentReader> Commands = {
    {"wait",
     [](RobotStep& step, StepReader& words) {
         step.Action = Kind::Wait;
         step.Seconds = words.Number("the time");
     }},
    {"until",
     [](RobotStep& step, StepReader& words) {
         step.Action = Kind::Until;
         step.Text = words.Phrase("the text", "within");
         step.Seconds = words.TrySkip("within") ? words.Number("the time") : DefaultTimeoutSeconds;
     }},
    {"expect",
     [](RobotStep& step, StepReader& words) {
         step.Action = Kind::Expect;
         step.Text = words.Phrase("the text");
     }},
    {"tap",
     [](RobotStep& step, StepReader& words) {
         step.Action = Kind::Tap;
         // A number in first place means a point, so a button whose name is a number needs quotes:
         // tap "7".
         if (words.IsNumberNext())
             step.From = step.To = words.Point();
         else
             step.Text = words.Phrase("X or a name");
         step.Seconds = DefaultPressSeconds;
     }},
    {"drag",
     [](RobotStep& step, StepReader& words) {
         step.Action = Kind::Drag;
         step.From = words.Point();
         step.To = words.Point();
         step.Seconds = words.Number("the time");
     }},
    {"finger",
     [](RobotStep& step, StepReader& words) {
         step.Action = Kind::Finger;
         step.Finger = static_cast<int>(words.Number("the finger"));
         step.To = words.Point();
         // Without a time, the finger gets to the point at once instead of being dragged for a
         // default time.
         step.Seconds = words.SecondsOr(0);
     }},
    {"lift",
     [](RobotStep& step, StepReader& words) {
         step.Action = Kind::Lift;
         step.Finger = static_cast<int>(words.Number("the finger"));
     }},
    {"key",
     [](RobotStep& step, StepReader& words) {
         step.Action = Kind::Key;
         ReadButtons(step, words);
     }},
    {"pad",
     [](RobotStep& step, StepReader& words) {
         step.Action = Kind::Pad;
         ReadButtons(step, words);
     }},
    {"press",
     [](RobotStep& step, StepReader& words) {
         step.PressMode = RobotStep::Press::Down;
         ReadPressOrRelease(step, words);
     }},
    {"release",
     [](RobotStep& step, StepReader& words) {
         step.PressMode = RobotStep::Press::Up;
         ReadPressOrRelease(step, words);
     }},
    {"stick",
     [](RobotStep& step, StepReader& words) {
         step.Action = Kind::Stick;
         step.Text = words.Text("\"left\" or \"right\"");
         if (step.Text != "left" && step.Text != "right")
             throw RobotScriptError("it should be \"left\" or \"right\"");
         step.To = words.Point();
     }},
    {"wheel",
     [](RobotStep& step, StepReader& words) {
         step.Action = Kind::Wheel;
         step.From = words.Point();
         step.To.Y = static_cast<float>(words.Number("how far"));
     }},
    {"type",
     [](RobotStep& step, StepReader& words) {
         step.Action = Kind::Type;
         // `Phrase` joins words with single spaces, so a text with several spaces in a row, or
         // with a #-word, must be in quotes.
         step.Text = words.Phrase("the text");
     }},
    {"shot",
     [](RobotStep& step, StepReader& words) {
         step.Action = Kind::Shot;
         // Takes a single word, unlike `Phrase`: a name with spaces needs quotes, or `End` rejects
         // its second word.
         step.Text = words.Text("the name");
     }},
    {"size",
     [](RobotStep& step, StepReader& words) {
         step.Action = Kind::Size;
         step.To = words.Point();
     }},
    {"texts", [](RobotStep& step, StepReader&) { step.Action = Kind::Texts; }},
    {"state", [](RobotStep& step, StepReader&) { step.Action = Kind::State; }},
    {"ask",
     [](RobotStep& step, StepReader& words) {
         step.Action = Kind::Ask;
         // A number at the end stays in the request: "ask reads Gold/Text 40" gives "reads
         // Gold/Text 40".
         step.Text = words.Phrase("the request");
     }},
    {"fumble",
     [](RobotStep& step, StepReader& words) {
         step.Action = Kind::Fumble;
         step.Count = static_cast<int>(words.Number("how often"));
         step.Seed = static_cast<int>(words.Number("the seed"));
     }},
};

RobotStep ReadStep(StepReader& words) {
    std::string verb = words.Text("the command");
    auto command = Commands.find(verb);
    if (command == Commands.end()) throw RobotScriptError("there is no command \"" + verb + "\"");
    // Starts with the defaults, so that a command sets only the fields it uses.
    RobotStep step;
    command->second(step, words);
    words.End();
    return step;
}

}  // namespace

std::vector<RobotStep> ParseRobotScript(std::string_view script) {
    std::vector<RobotStep> steps;
    for (const ScriptLine& line : UnrolledLinesOf(script)) {
        // Errors thrown in here don't know their line yet. `UnrolledLinesOf` runs outside the
        // `try`, so the number that `ThrowAt` puts into a loop's error isn't added twice.
        try {
            std::vector<ScriptWord> words = SplitWords(line.Text);
            // Empty lines and comments have no words; without this, `ReadStep` would complain that
            // the command is missing.
            if (words.empty()) continue;
            StepReader reader(std::move(words));
            steps.push_back(ReadStep(reader));
            // Steps from a loop's body share the number of the line they were written on, once for
            // each value.
            steps.back().Line = line.Number;
        } catch (const RobotScriptError& error) {
            throw RobotScriptError("line " + std::to_string(line.Number) + ": " + error.what());
        }
    }
    return steps;
}

}  // namespace Engine
