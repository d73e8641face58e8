#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace Engine {

struct ScriptWord {
    std::string Text;
    bool IsQuoted = false;
};

// Splits a line into words. A text in quotes is one word, and everything after a # is left out.
std::vector<ScriptWord> SplitWords(std::string_view line);

struct ScriptLine {
    int Number = 0;
    std::string Text;
};

// Splits a script into lines and unrolls its loops: the lines between `for language in German French` and
// `end` are repeated for each value, which replaces `$language`. Throws a `RobotScriptError` if a loop is
// invalid.
std::vector<ScriptLine> UnrolledLinesOf(std::string_view script);

}  // namespace Engine
