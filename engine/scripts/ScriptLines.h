#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace Engine {

struct ScriptWord {
    std::string Text;
    bool IsQuoted = false;
};

// Splits a line into words; a text in quotes is one word. A word that begins with # is left out, and so is
// everything after it. Throws a `RobotScriptError` if a quote isn't closed.
std::vector<ScriptWord> SplitWords(std::string_view line);

struct ScriptLine {
    int Number = 0;
    std::string Text;
};

// Splits a script into lines and unrolls its loops: the lines between `for NAME in VALUE...` and `end` are
// repeated for each value, which replaces `$NAME` in them. Throws a `RobotScriptError` if a loop is invalid.
std::vector<ScriptLine> UnrolledLinesOf(std::string_view script);

}  // namespace Engine
