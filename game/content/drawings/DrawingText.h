#pragma once

#include "game/Namespaces.h"

#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

// Splits a drawing into blocks, lines and words. A drawing is a level or a world map written as text.
namespace Quarro::Drawings {

struct TextPosition {
    int Line = 0;
    int Column = 0;

    std::string ToString() const {
        return "line " + std::to_string(Line) + ", column " + std::to_string(Column);
    }
};

// Throws a `DataError` with this position and the reason.
[[noreturn]] void ThrowAt(TextPosition position, const std::string& reason);

struct Line {
    int Number;
    std::string_view Text;
};
using Block = std::vector<Line>;

// Blocks are separated by empty lines. The result refers to `text`, which must outlive it.
std::vector<Block> SplitBlocks(std::string_view text);

// A single word, or `name=value`. Both the name and the value may be quoted, as in JSON.
struct Word {
    TextPosition Position;
    std::string Name;
    std::optional<std::string> Value;
    bool IsNameQuoted = false;
    bool IsValueQuoted = false;
};
std::vector<Word> ReadWords(const Line& line);

// Passes the file's text to `read`. Throws a `DataError` if there is no such file. That error, and any
// `DataError` from `read`, names the file.
void ReadFile(const std::string& path, const std::function<void(std::string_view text)>& read);

}  // namespace Quarro::Drawings
