#include "game/content/drawings/DrawingText.h"

#include "engine/data/DataError.h"
#include "engine/data/Json.h"
#include "engine/data/SafeFile.h"

#include <algorithm>

namespace Quarro::Drawings {

namespace {

class WordReader {
public:
    explicit WordReader(const Line& line) : _line(line) {}

    std::vector<Word> Read() {
        std::vector<Word> words;
        while (true) {
            while (_offset < _line.Text.size() && _line.Text[_offset] == ' ') ++_offset;
            if (_offset == _line.Text.size()) return words;
            Word& word = words.emplace_back();
            word.Position = {_line.Number, static_cast<int>(_offset) + 1};
            word.Name = ReadPart(word.IsNameQuoted);
            if (_offset < _line.Text.size() && _line.Text[_offset] == '=') {
                ++_offset;
                word.Value = ReadPart(word.IsValueQuoted);
            }
        }
    }

private:
    std::string ReadPart(bool& isQuoted) {
        std::size_t begin = _offset;
        isQuoted = _offset < _line.Text.size() && _line.Text[_offset] == '"';
        if (!isQuoted) {
            _offset = std::min(_line.Text.find_first_of(" =", _offset), _line.Text.size());
            return std::string(_line.Text.substr(begin, _offset - begin));
        }
        for (++_offset; _offset < _line.Text.size() && _line.Text[_offset] != '"'; ++_offset) {
            if (_line.Text[_offset] == '\\') ++_offset;
        }
        if (_offset >= _line.Text.size())
            ThrowAt({_line.Number, static_cast<int>(begin) + 1}, "these quotes aren't closed");
        try {
            return Json::Parse(_line.Text.substr(begin, ++_offset - begin)).AsText();
        } catch (const DataError& error) {
            ThrowAt({_line.Number, static_cast<int>(begin) + 1}, error.what());
        }
    }

    Line _line;
    std::size_t _offset = 0;
};

}  // namespace

void ThrowAt(TextPosition position, const std::string& reason) {
    throw DataError(position.ToString() + ": " + reason);
}

std::vector<Block> SplitBlocks(std::string_view text) {
    std::vector<Block> blocks;
    bool isInBlock = false;
    for (int number = 1; !text.empty(); ++number) {
        std::size_t end = std::min(text.find('\n'), text.size());
        std::string_view line = text.substr(0, end);
        if (line.ends_with('\r')) line.remove_suffix(1);
        text.remove_prefix(std::min(end + 1, text.size()));
        if (!line.empty() && !isInBlock) blocks.emplace_back();
        isInBlock = !line.empty();
        if (isInBlock) blocks.back().push_back({number, line});
    }
    return blocks;
}

std::vector<Word> ReadWords(const Line& line) { return WordReader(line).Read(); }

void ReadFile(const std::string& path, const std::function<void(std::string_view text)>& read) {
    try {
        std::optional<std::string> text = SafeFile::Read(path);
        if (!text) throw DataError("there is no such file");
        read(*text);
    } catch (DataError& error) {
        error.PrependFile(path);
        throw;
    }
}

}  // namespace Quarro::Drawings
