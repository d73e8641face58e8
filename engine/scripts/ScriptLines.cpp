/*
 * Cuts a script into numbered lines, unrolls its loops and splits lines into words. Loops are
 * unrolled as plain text, before the script's commands are read: `Unroll` copies ordinary lines to
 * the result and calls itself on a copy of a loop's body for each value. Lines keep their original
 * numbers throughout, so that errors point into the script as written.
 */
#include "engine/scripts/ScriptLines.h"

#include "engine/scripts/RobotScript.h"

#include <algorithm>
#include <span>

namespace Engine {

// Quotes and # count only where a word begins: a#b is one word. Carriage returns are blanks, so
// Windows line ends leave no trace.
std::vector<ScriptWord> SplitWords(std::string_view line) {
    std::vector<ScriptWord> words;
    for (std::size_t at = 0; at < line.size();) {
        if (line[at] == ' ' || line[at] == '\t' || line[at] == '\r') {
            ++at;
        } else if (line[at] == '#') {
            break;
        } else if (line[at] == '"') {
            std::size_t end = line.find('"', at + 1);
            if (end == std::string_view::npos) throw RobotScriptError("a quote is not closed");
            words.push_back({std::string(line.substr(at + 1, end - at - 1)), true});
            at = end + 1;
        } else {
            std::size_t end = std::min(line.find_first_of(" \t\r", at), line.size());
            words.push_back({std::string(line.substr(at, end - at)), false});
            at = end;
        }
    }
    return words;
}

namespace {

std::string FirstWord(const ScriptLine& line) {
    std::size_t begin = line.Text.find_first_not_of(" \t\r");
    if (begin == std::string::npos) return {};
    // If no blank follows, the length is huge, and `substr` stops at the line's end.
    return line.Text.substr(begin, line.Text.find_first_of(" \t\r", begin) - begin);
}

[[noreturn]] void ThrowAt(const ScriptLine& line, const char* problem) {
    throw RobotScriptError("line " + std::to_string(line.Number) + ": " + problem);
}

// Returns the body of the loop that `lines` begins with: the lines between its `for` and its `end`.
std::span<const ScriptLine> LoopBodyOf(std::span<const ScriptLine> lines) {
    // Counts open loops, so an inner `end` doesn't close the outer loop. For the lines for, tap,
    // end, it is back at 0 at index 2, which gives a body of 1 line. `lines` must begin with a
    // `for`.
    int depth = 0;
    for (std::size_t i = 0; i < lines.size(); ++i) {
        std::string word = FirstWord(lines[i]);
        depth += word == "for" ? 1 : word == "end" ? -1 : 0;
        if (depth == 0) return lines.subspan(1, i - 1);
    }
    ThrowAt(lines.front(), "the loop has no end");
}

std::string ReplaceAll(std::string text, const std::string& name, const std::string& value) {
    // Goes on behind the inserted value, so a value that contains `name` can't cause an endless
    // loop.
    for (std::size_t at = text.find(name); at != text.npos; at = text.find(name, at + value.size()))
        text.replace(at, name.size(), value);
    return text;
}

void Unroll(std::span<const ScriptLine> lines, std::vector<ScriptLine>& to) {
    for (std::size_t i = 0; i < lines.size(); ++i) {
        std::string word = FirstWord(lines[i]);
        // The `end` of a valid loop is skipped below, so one that turns up here has no `for`.
        if (word == "end") ThrowAt(lines[i], "there is no loop to end");
        if (word != "for") {
            to.push_back(lines[i]);
            continue;
        }
        std::span<const ScriptLine> body = LoopBodyOf(lines.subspan(i));
        std::vector<ScriptWord> head = SplitWords(lines[i].Text);
        if (head.size() < 4 || head[2].Text != "in")
            ThrowAt(lines[i], "it should be \"for NAME in VALUE...\"");
        for (std::size_t value = 3; value < head.size(); ++value) {
            // Needs a fresh copy for each value, as replacing the name changes the lines.
            std::vector<ScriptLine> iteration(body.begin(), body.end());
            for (ScriptLine& line : iteration)
                line.Text = ReplaceAll(line.Text, "$" + head[1].Text, head[value].Text);
            // Runs after the replacement, so an inner loop's values can use the outer loop's name.
            Unroll(iteration, to);
        }
        // Moves to the loop's `end`; the `++i` then steps past it.
        i += body.size() + 1;
    }
}

}  // namespace

std::vector<ScriptLine> UnrolledLinesOf(std::string_view script) {
    std::vector<ScriptLine> lines;
    for (int number = 1; !script.empty(); ++number) {
        std::size_t end = std::min(script.find('\n'), script.size());
        lines.push_back({number, std::string(script.substr(0, end))});
        // The last line may lack a line break, so `end + 1` can exceed what is left.
        script.remove_prefix(std::min(end + 1, script.size()));
    }
    std::vector<ScriptLine> unrolledLines;
    Unroll(lines, unrolledLines);
    return unrolledLines;
}

}  // namespace Engine
