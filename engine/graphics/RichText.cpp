#include "engine/graphics/RichText.h"

#include "engine/base/ColorText.h"

#include <algorithm>
#include <charconv>
#include <cstdint>
#include <utility>

namespace Engine {

namespace {

enum Kind { Bold, Italic, ColorKind, Size, Align, KindCount };
constexpr std::string_view KindNames[KindCount] = {"b", "i", "color", "size", "align"};

std::string_view Unquoted(std::string_view value) {
    bool quoted = value.size() >= 2 && value.front() == '"' && value.back() == '"';
    return quoted ? value.substr(1, value.size() - 2) : value;
}

template <class T>
std::optional<T> ParseNumber(std::string_view text) {
    T number{};
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    return error == std::errc() && end == text.data() + text.size() ? std::optional(number) : std::nullopt;
}

class Reader {
public:
    explicit Reader(RichText& out) : _out(out) {}

    // Applies the text between angle brackets as a tag. Returns false if it isn't one.
    bool TryApplyTag(std::string_view tag) {
        if (tag.starts_with('/')) return Close(tag.substr(1));
        std::size_t equals = tag.find('=');
        std::string_view name = tag.substr(0, equals);
        bool hasValue = equals != std::string_view::npos;
        std::string_view value = hasValue ? Unquoted(tag.substr(equals + 1)) : std::string_view();
        if (name == "sprite") return AddSprite(value);
        for (int kind = 0; kind < KindCount; ++kind) {
            if (name != KindNames[kind] || hasValue != (kind > Italic)) continue;
            TextTags before = _tags;
            if (!Apply(static_cast<Kind>(kind), value)) return false;
            _out.OpenTags.push_back({kind, before});
            return true;
        }
        return false;
    }
    void Add(char32_t character) {
        if (_out.Runs.empty() || _out.Runs.back().Tags != _tags) {
            _out.Runs.push_back({_out.Text.size(), _out.Text.size(), _tags});
        }
        _out.Text.push_back(character);
        _out.Runs.back().End = _out.Text.size();
    }

private:
    bool Apply(Kind kind, std::string_view value) {
        switch (kind) {
            case Bold:
                return _tags.Bold = true;
            case Italic:
                return _tags.Italic = true;
            case ColorKind: {
                std::optional<Color> color = ParseColor(value);
                if (color) _tags.Color = color;
                return color.has_value();
            }
            case Size: {
                bool percent = value.ends_with('%');
                std::optional<float> size =
                    ParseNumber<float>(percent ? value.substr(0, value.size() - 1) : value);
                if (!size || !(*size > 0) || *size > 10000) return false;
                if (percent) {
                    _tags.SizeFactor *= *size / 100;
                } else {
                    _tags.Size = *size;
                    _tags.SizeFactor = 1;
                }
                return true;
            }
            case Align:
                if (value == "left")
                    _tags.Align = TextAlign::Left;
                else if (value == "center")
                    _tags.Align = TextAlign::Center;
                else if (value == "right")
                    _tags.Align = TextAlign::Right;
                else
                    return false;
                return true;
            default:
                return false;
        }
    }
    // Restores only what this kind of tag changed, so tags may even close in the wrong order.
    bool Close(std::string_view name) {
        for (int kind = 0; kind < KindCount; ++kind) {
            if (name != KindNames[kind]) continue;
            std::vector<RichText::OpenTag>& open = _out.OpenTags;
            auto last = std::find_if(open.rbegin(), open.rend(), [&](auto& tag) { return tag.Kind == kind; });
            if (last == open.rend()) return true;
            TextTags before = last->Before;
            open.erase(std::next(last).base());
            switch (kind) {
                case Bold:
                    _tags.Bold = before.Bold;
                    break;
                case Italic:
                    _tags.Italic = before.Italic;
                    break;
                case ColorKind:
                    _tags.Color = before.Color;
                    break;
                case Size:
                    _tags.Size = before.Size, _tags.SizeFactor = before.SizeFactor;
                    break;
                case Align:
                    _tags.Align = before.Align;
                    break;
            }
            return true;
        }
        return false;
    }
    bool AddSprite(std::string_view value) {
        std::optional<int> number = ParseNumber<int>(value);
        if (!number || *number < 0) return false;
        _tags.Sprite = *number;
        Add(RichText::SpriteMark);
        _tags.Sprite = -1;
        return true;
    }

    RichText& _out;
    TextTags _tags;
};

}  // namespace

char32_t TakeCharacter(std::string_view& utf8) {
    auto byte = [&](std::size_t i) { return static_cast<unsigned char>(utf8[i]); };
    unsigned first = byte(0);
    std::size_t length = first < 0x80 ? 1 : first >= 0xf0 && first < 0xf5 ? 4 : first >= 0xe0 ? 3 : 2;
    char32_t character = length == 1 ? first : first & (0x7fu >> length);
    bool good = first < 0x80 || (first >= 0xc2 && first < 0xf5);
    std::size_t taken = 1;
    for (; good && taken < length; ++taken) {
        if (taken >= utf8.size() || (byte(taken) & 0xc0) != 0x80)
            good = false;
        else
            character = character << 6 | (byte(taken) & 0x3f);
        if (!good) break;
    }
    constexpr char32_t smallest[] = {0, 0, 0x80, 0x800, 0x10000};
    if (good && (character < smallest[length] || character > 0x10ffff)) good = false;
    if (good && character >= 0xd800 && character < 0xe000) good = false;
    utf8.remove_prefix(taken);
    return good ? character : U'\uFFFD';
}

bool IsSkipped(char32_t character) { return character < U' ' && character != U'\n' && character != U'\t'; }

std::string RichText::EscapeTags(std::string_view typed) {
    std::string text;
    for (char c : typed) {
        text += c;
        // `Read` skips this control character, but takes "<\1" for plain text, not for the start of a tag.
        if (c == '<') text += '\1';
    }
    return text;
}

void RichText::Read(std::string_view text, bool withTags) {
    Text.clear();
    Runs.clear();
    OpenTags.clear();
    Reader reader(*this);
    while (!text.empty()) {
        if (withTags && text[0] == '<') {
            std::size_t end = text.find_first_of("<>", 1);
            if (end != std::string_view::npos && text[end] == '>' &&
                reader.TryApplyTag(text.substr(1, end - 1))) {
                text.remove_prefix(end + 1);
                continue;
            }
        }
        char32_t character = TakeCharacter(text);
        if (!IsSkipped(character)) reader.Add(character == U'\t' ? U'\u2003' : character);
    }
}

}  // namespace Engine
