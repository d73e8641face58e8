/*
 * Splits tagged UTF-8 text into plain code points and runs of equal formatting. `RichText::Read`
 * walks the text once, offering what stands between angle brackets to a `RichTextBuilder` and
 * decoding the rest with `TakeCodePoint`. The builder holds the current formatting: tags change
 * it, and each added code point extends the last run or begins a new one. An opened tag is stored
 * with the formatting before it, from which the closing tag restores its own part.
 */
#include "engine/graphics/RichText.h"

#include "engine/base/ColorText.h"

#include <algorithm>
#include <charconv>
#include <cstdint>
#include <utility>

namespace Engine {

namespace {

// The order must match `TagNames`. Kinds after `ItalicTag` are those that need a value.
enum TagKind { BoldTag, ItalicTag, ColorTag, SizeTag, AlignTag, TagKindCount };
constexpr std::string_view TagNames[TagKindCount] = {"b", "i", "color", "size", "align"};

// A lone quotation mark is shorter than two characters and stays as it is; a pair with nothing
// inside becomes empty.
std::string_view Unquoted(std::string_view value) {
    bool isQuoted = value.size() >= 2 && value.front() == '"' && value.back() == '"';
    return isQuoted ? value.substr(1, value.size() - 2) : value;
}

template <class T>
std::optional<T> ParseNumber(std::string_view text) {
    T number{};
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    // The number must fill the whole text: in "24px", reading ends at the "p", so the result is
    // null. An empty text is an error.
    return error == std::errc() && end == text.data() + text.size() ? std::optional(number) : std::nullopt;
}

class RichTextBuilder {
public:
    explicit RichTextBuilder(RichText& out) : _richText(out) {}

    // Applies the text between angle brackets as a tag. Returns false if it isn't one.
    bool TryApplyTag(std::string_view tag) {
        if (tag.starts_with('/')) return TryClose(tag.substr(1));
        std::size_t equals = tag.find('=');
        // Without "=", `equals` is `npos` and the name is the whole tag.
        std::string_view name = tag.substr(0, equals);
        bool hasValue = equals != std::string_view::npos;
        std::string_view value = hasValue ? Unquoted(tag.substr(equals + 1)) : std::string_view();
        // Sprites come first because they open nothing: no entry in `OpenTags`, and no closing
        // tag.
        if (name == "sprite") return TryAddSprite(value);
        for (int kind = 0; kind < TagKindCount; ++kind) {
            // Refuses a missing or needless value, so "<size>" and "<b=1>" stay in the text.
            if (name != TagNames[kind] || hasValue != (kind > ItalicTag)) continue;
            // Copied before `TryApply` changes it. A failing `TryApply` must leave `_formatting`
            // untouched, as nothing is restored then.
            TagFormatting formattingBefore = _formatting;
            if (!TryApply(static_cast<TagKind>(kind), value)) return false;
            _richText.OpenTags.push_back({kind, formattingBefore});
            return true;
        }
        return false;
    }
    void Add(char32_t codePoint) {
        // Runs begin with a code point, not with a tag, so "<b></b>" leaves no empty run and the
        // text around it remains one run.
        if (_richText.Runs.empty() || _richText.Runs.back().Formatting != _formatting) {
            _richText.Runs.push_back({_richText.Text.size(), _richText.Text.size(), _formatting});
        }
        _richText.Text.push_back(codePoint);
        _richText.Runs.back().End = _richText.Text.size();
    }

private:
    bool TryApply(TagKind kind, std::string_view value) {
        switch (kind) {
            case BoldTag:
                return _formatting.Bold = true;
            case ItalicTag:
                return _formatting.Italic = true;
            case ColorTag: {
                std::optional<Color> color = ParseColor(value);
                if (color) _formatting.Color = color;
                return color.has_value();
            }
            case SizeTag: {
                bool isPercentage = value.ends_with('%');
                std::optional<float> size =
                    ParseNumber<float>(isPercentage ? value.substr(0, value.size() - 1) : value);
                // Written as `!(> 0)` so that "nan", which `from_chars` accepts, is refused too.
                // The upper limit refuses "inf".
                if (!size || !(*size > 0) || *size > 10000) return false;
                if (isPercentage) {
                    // Nested percentages multiply: 150% inside 200% gives a factor of 3. A plain
                    // size resets the factor, so 24 inside 150% is just 24.
                    _formatting.SizeFactor *= *size / 100;
                } else {
                    _formatting.Size = *size;
                    _formatting.SizeFactor = 1;
                }
                return true;
            }
            case AlignTag:
                if (value == "left")
                    _formatting.Align = TextAlign::Left;
                else if (value == "center")
                    _formatting.Align = TextAlign::Center;
                else if (value == "right")
                    _formatting.Align = TextAlign::Right;
                else
                    return false;
                return true;
            default:
                return false;
        }
    }
    // Returns false if no tag has this name. Restores only what this kind of tag changed, so tags may even
    // close in the wrong order.
    bool TryClose(std::string_view name) {
        for (int kind = 0; kind < TagKindCount; ++kind) {
            if (name != TagNames[kind]) continue;
            std::vector<RichText::OpenTag>& openTags = _richText.OpenTags;
            // Searches from the end, so that the tag opened last is closed first.
            auto latest =
                std::find_if(openTags.rbegin(), openTags.rend(), [&](auto& tag) { return tag.Kind == kind; });
            // A known closing tag with nothing to close still counts as a tag, so it vanishes from
            // the text.
            if (latest == openTags.rend()) return true;
            TagFormatting formattingBefore = latest->FormattingBefore;
            // The base of a reverse iterator is one past its element, hence the step to the next
            // one.
            openTags.erase(std::next(latest).base());
            switch (kind) {
                case BoldTag:
                    _formatting.Bold = formattingBefore.Bold;
                    break;
                case ItalicTag:
                    _formatting.Italic = formattingBefore.Italic;
                    break;
                case ColorTag:
                    _formatting.Color = formattingBefore.Color;
                    break;
                case SizeTag:
                    _formatting.Size = formattingBefore.Size;
                    _formatting.SizeFactor = formattingBefore.SizeFactor;
                    break;
                case AlignTag:
                    _formatting.Align = formattingBefore.Align;
                    break;
            }
            return true;
        }
        return false;
    }
    bool TryAddSprite(std::string_view value) {
        std::optional<int> index = ParseNumber<int>(value);
        if (!index || *index < 0) return false;
        // Set for this one code point, then reset. Equal sprites in a row share one run with
        // several placeholders.
        _formatting.SpriteIndex = *index;
        Add(RichText::SpritePlaceholder);
        _formatting.SpriteIndex = -1;
        return true;
    }

    RichText& _richText;
    TagFormatting _formatting;
};

}  // namespace

char32_t TakeCodePoint(std::string_view& utf8) {
    auto byte = [&](std::size_t i) { return static_cast<unsigned char>(utf8[i]); };
    unsigned first = byte(0);
    std::size_t length = first < 0x80 ? 1 : first >= 0xf0 && first < 0xf5 ? 4 : first >= 0xe0 ? 3 : 2;
    // Keeps the payload bits of the first byte. For C3 A9, the length is 2 and the mask 0x1f,
    // leaving 3; the loop then makes 3 << 6 | 0x29 = 0xe9.
    char32_t codePoint = length == 1 ? first : first & (0x7fu >> length);
    // 80 to BF can't begin a code point, C0 and C1 would only give overlong forms, and F5 upwards
    // lies beyond U+10FFFF.
    bool isValid = first < 0x80 || (first >= 0xc2 && first < 0xf5);
    std::size_t takenBytes = 1;
    for (; isValid && takenBytes < length; ++takenBytes) {
        // The byte that breaks a sequence isn't taken, so it is read afresh: E2 82 41 gives
        // U+FFFD, then "A".
        if (takenBytes >= utf8.size() || (byte(takenBytes) & 0xc0) != 0x80)
            isValid = false;
        else
            codePoint = codePoint << 6 | (byte(takenBytes) & 0x3f);
        if (!isValid) break;
    }
    constexpr char32_t smallestByLength[] = {0, 0, 0x80, 0x800, 0x10000};
    // Refuses overlong forms, such as E0 80 80 for 0, and values beyond Unicode. The next line
    // refuses surrogates. Here all bytes of the sequence are taken for a single U+FFFD.
    if (isValid && (codePoint < smallestByLength[length] || codePoint > 0x10ffff)) isValid = false;
    if (isValid && codePoint >= 0xd800 && codePoint < 0xe000) isValid = false;
    utf8.remove_prefix(takenBytes);
    return isValid ? codePoint : U'\uFFFD';
}

bool IsSkippedCodePoint(char32_t codePoint) {
    return codePoint < U' ' && codePoint != U'\n' && codePoint != U'\t';
}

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
    RichTextBuilder builder(*this);
    while (!text.empty()) {
        if (withTags && text[0] == '<') {
            // Stops at either bracket, so in "1 < 2 <b>" the first "<" is plain text and "<b>"
            // still gets its turn.
            std::size_t end = text.find_first_of("<>", 1);
            if (end != std::string_view::npos && text[end] == '>' &&
                builder.TryApplyTag(text.substr(1, end - 1))) {
                text.remove_prefix(end + 1);
                continue;
            }
        }
        // After a refused tag, this takes just its "<"; the rest follows as ordinary text.
        char32_t codePoint = TakeCodePoint(text);
        if (!IsSkippedCodePoint(codePoint)) builder.Add(codePoint == U'\t' ? U'\u2003' : codePoint);
    }
}

}  // namespace Engine
