#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace Engine {

struct ScriptWord {
    std::string Text;
    bool Quoted = false;
};

// Everything after a # is left out, and a text in quotes is one word.
std::vector<ScriptWord> SplitWords(std::string_view line);

struct ScriptLine {
    int Number = 0;
    std::string Text;
};

// The lines to run, with all loops unrolled: `for language in German French`, lines that use `$language`,
// `end`. Throws a `RobotScriptError`.
std::vector<ScriptLine> LinesOf(std::string_view script);

}  // namespace Engine
