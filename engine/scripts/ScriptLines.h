#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace Engine {

struct ScriptWord {
    std::string Text;
    bool Quoted = false;
};

// What follows a # is left out, and what is in quotes is one word.
std::vector<ScriptWord> SplitWords(std::string_view line);

struct ScriptLine {
    int Number = 0;
    std::string Text;
};

// The lines as they are to be done, each loop written out: `for language in German French`, lines that speak
// of
// `$language`, `end`. Throws a `RobotScriptError`.
std::vector<ScriptLine> LinesOf(std::string_view script);

}  // namespace Engine
