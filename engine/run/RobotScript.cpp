/*
 * Turns the text of a robot's script into steps, line by line. `SplitWords` cuts a line into
 * words, and `ReadStep` asks a `StepReader` for them from left to right, so the order of its calls
 * is the order of the arguments in the script. The helpers throw errors that don't know their
 * line. `ParseRobotScript` adds the line's number and throws again, so one bad line means that no
 * steps are returned at all.
 */
#include "engine/run/RobotScript.h"

#include <algorithm>
#include <charconv>
#include <optional>

namespace Engine {

namespace {

struct Word {
    std::string Text;
    // Kept because quotes change the meaning: a quoted word never counts as a number, and it makes
    // up a whole phrase by itself.
    bool Quoted = false;
};

std::vector<Word> SplitWords(std::string_view line) {
    std::vector<Word> words;
    for (std::size_t at = 0; at < line.size();) {
        // The carriage return counts as a space, so scripts with Windows line ends read the same.
        if (line[at] == ' ' || line[at] == '\t' || line[at] == '\r') {
            ++at;
        } else if (line[at] == '#') {
            break;
        } else if (line[at] == '"') {
            std::size_t end = line.find('"', at + 1);
            if (end == std::string_view::npos) throw RobotScriptError("a quote is not closed");
            // Empty quotes still give a word, with an empty text.
            words.push_back({std::string(line.substr(at + 1, end - at - 1)), true});
            at = end + 1;
        } else {
            // `min` turns "not found" into the end of the line, for the last word.
            std::size_t end = std::min(line.find_first_of(" \t\r", at), line.size());
            words.push_back({std::string(line.substr(at, end - at)), false});
            at = end;
        }
    }
    return words;
}

std::optional<double> ToNumber(const Word& word) {
    double number = 0;
    const char* end = word.Text.data() + word.Text.size();
    auto [stopped, error] = std::from_chars(word.Text.data(), end, number);
    // The number has to fill the whole word: "3s" stops at the s and is refused.
    if (word.Quoted || error != std::errc() || stopped != end) return std::nullopt;
    return number;
}

class StepReader {
public:
    StepReader(std::vector<Word> words) : _words(std::move(words)) {}

    double Number(const char* name) {
        std::optional<double> number = _next < _words.size() ? ToNumber(_words[_next]) : std::nullopt;
        if (!number) throw RobotScriptError(std::string(name) + " should be a number");
        ++_next;
        return *number;
    }
    // The usual value applies only if no words are left. A word that isn't a number still throws.
    double NumberOr(double usual) { return _next < _words.size() ? Number("the time") : usual; }
    Vector2 Point() {
        auto x = static_cast<float>(Number("X"));
        return {x, static_cast<float>(Number("Y"))};
    }
    std::string Text(const char* name) {
        if (_next >= _words.size()) throw RobotScriptError(std::string(name) + " is missing");
        return _words[_next++].Text;
    }
    // All words up to a last number.
    std::string Phrase(const char* name) {
        std::string phrase = Text(name);
        bool quoted = _words[_next - 1].Quoted;
        // Stops before a last word that is a number, which is left for `NumberOr`: "key A B 0.5"
        // gives the phrase "A B" and leaves 0.5 as the time. The first word is taken even if it is
        // a number, so "key 1" names a key. Words are joined by one space, however many the script
        // has between them.
        while (!quoted && _next < _words.size() && !(_next + 1 == _words.size() && ToNumber(_words[_next]))) {
            phrase += " " + _words[_next++].Text;
        }
        return phrase;
    }
    // Called once a command has read all it knows, so that surplus words are reported and not
    // silently dropped.
    void End() const {
        if (_next < _words.size()) throw RobotScriptError("\"" + _words[_next].Text + "\" is too much");
    }

private:
    std::vector<Word> _words;
    std::size_t _next = 0;
};

RobotStep ReadStep(StepReader& words) {
    using Kind = RobotStep::Kind;
    constexpr double MomentSeconds = 0.1;
    constexpr double PatienceSeconds = 30;

    RobotStep step;
    std::string verb = words.Text("the command");
    if (verb == "wait") {
        step.What = Kind::Wait;
        step.Seconds = words.Number("the time");
    } else if (verb == "until") {
        step.What = Kind::Until;
        step.Text = words.Phrase("the text");
        step.Seconds = words.NumberOr(PatienceSeconds);
    } else if (verb == "tap") {
        step.What = Kind::Tap;
        // Both points are the same, so the robot can play a tap as a drag that stays in place.
        step.From = step.To = words.Point();
        step.Seconds = MomentSeconds;
    } else if (verb == "drag") {
        step.What = Kind::Drag;
        step.From = words.Point();
        step.To = words.Point();
        step.Seconds = words.Number("the time");
    } else if (verb == "key" || verb == "pad") {
        step.What = verb == "key" ? Kind::Key : Kind::Pad;
        step.Text = words.Phrase("the name");
        step.Seconds = words.NumberOr(MomentSeconds);
    } else if (verb == "shot") {
        step.What = Kind::Shot;
        step.Text = words.Text("the name");
    } else if (verb == "state") {
        step.What = Kind::State;
    } else if (verb == "ask") {
        step.What = Kind::Ask;
        step.Text = words.Phrase("the request");
    } else {
        throw RobotScriptError("there is no command \"" + verb + "\"");
    }
    words.End();
    return step;
}

}  // namespace

std::vector<RobotStep> ParseRobotScript(std::string_view script) {
    std::vector<RobotStep> steps;
    for (int line = 1; !script.empty(); ++line) {
        std::size_t end = script.find('\n');
        std::string_view text = script.substr(0, end);
        // The last line may lack a line break. `end + 1` would then wrap around to 0 and the loop
        // would read the same line forever.
        script = end == std::string_view::npos ? std::string_view() : script.substr(end + 1);
        try {
            std::vector<Word> words = SplitWords(text);
            // Skipped lines still raise the count, so the numbers in messages match the script.
            if (words.empty()) continue;
            StepReader reader(std::move(words));
            steps.push_back(ReadStep(reader));
            // Kept for messages while the step is played, when the script's text is no longer at
            // hand.
            steps.back().Line = line;
        } catch (const RobotScriptError& error) {
            throw RobotScriptError("line " + std::to_string(line) + ": " + error.what());
        }
    }
    return steps;
}

}  // namespace Engine
