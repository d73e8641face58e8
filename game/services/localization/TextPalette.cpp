/*
 * Turns kinds of markup into rich-text tags with the help of a palette's entries, and finds the
 * palette for a background. The kind of markup comes from the caller, from the specifier of a
 * placeholder or from a tag in the text. `ParseMarkup` reads the last two, and then `TryGetTags`
 * looks for the entry. Where it finds none, the text gets no tags from the palette. Formatting
 * only reads the palette.
 */
#include "game/services/localization/TextPalette.h"

#include "engine/data/AssetType.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <optional>

namespace Quarro::Utils::TextFormatting {

REGISTER_ASSET(TextPalette, "palettes");

namespace {

// Accepts a name in any case, or a number.
std::optional<TextMarkupEnum> ParseMarkup(std::string_view text) {
    int number = 0;
    const char* end = text.data() + text.size();
    auto [stop, error] = std::from_chars(text.data(), end, number);
    // The number must fill the whole text: "12" gives the value 12, but for "3x" parsing stops at
    // the "x", so the text is tried as a name. The number isn't checked against the enumerators.
    if (!text.empty() && error == std::errc() && stop == end) return static_cast<TextMarkupEnum>(number);
    return ParseEnumIgnoringCase<TextMarkupEnum>(text);
}

// Letters and the digits 1 to 9. A tag can be a number, such as "<3>" for `Collected`, but not one with a 0:
// "<100>" isn't a tag, although `Gold` has the number 100.
bool IsTagCharacter(char c) {
    return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || (c >= '1' && c <= '9');
}

}  // namespace

void TextPalette::MarkupTags::Describe(Description<MarkupTags>& fields) {
    fields.Add("Markup", &MarkupTags::Markup)
        .Add("OverrideColor", &MarkupTags::OverrideColor)
        .Add("Color", &MarkupTags::Color)
        .Add("OpenTags", &MarkupTags::OpenTags)
        .Add("CloseTags", &MarkupTags::CloseTags);
}

void TextPalette::Describe(Description<TextPalette>& fields) {
    fields.Include<IdentifiableScriptable>()
        .Add("Type", &TextPalette::_type)
        .Add("Palette", &TextPalette::Palette);
}

std::string TextPalette::MarkupTags::GetOpenTags() const {
    if (!OverrideColor) return OpenTags;
    // The colour is opened last and closed first, so that the tags nest: with "<b>" and opaque
    // red, this gives "<b><color=#FF0000FF>" and `GetCloseTags` gives "</color></b>".
    std::string tags = OpenTags + "<color=#";
    for (float component : {Color.R, Color.G, Color.B, Color.A}) {
        // Clamping keeps the value within 0 to 255, so both digits below are valid indexes. For
        // example, 0.5 gives 127.5, which is rounded to 128 and written as "80".
        auto value = static_cast<int>(std::lround(std::clamp(component, 0.0f, 1.0f) * 255));
        for (int digit : {value >> 4, value & 15}) tags += "0123456789ABCDEF"[digit];
    }
    return tags + ">";
}

std::string TextPalette::MarkupTags::GetCloseTags() const {
    return OverrideColor ? "</color>" + CloseTags : CloseTags;
}

const TextPalette::MarkupTags* TextPalette::TryGetTags(TextMarkupEnum markup) const {
    // If the palette has two entries for one markup, the first counts. The returned pointer leads
    // into `Palette`, so it can become invalid when that vector changes.
    auto found = std::ranges::find(Palette, markup, &MarkupTags::Markup);
    return found == Palette.end() ? nullptr : &*found;
}

std::string TextPalette::FormatFullString(std::string_view text, TextMarkupEnum markup) const {
    const MarkupTags* tags = TryGetTags(markup);
    return tags ? tags->GetOpenTags() + std::string(text) + tags->GetCloseTags() : std::string(text);
}

std::string TextPalette::FormatPlaceholder(const FormatArgument& argument, std::string_view specifier) const {
    if (argument.IsNull()) return "";
    std::optional<TextMarkupEnum> markup = ParseMarkup(specifier);
    // Once the specifier counts as markup, it no longer serves as a number format, even if the
    // palette has no entry for it. "0.0" isn't a whole number, so it is passed on as a format.
    return markup ? FormatFullString(argument.ToText(), *markup) : argument.ToText(specifier);
}

std::string TextPalette::FormatRichText(std::string_view text) const {
    std::string result;
    // `text` is the part still to be read. Each pass that finds a "<" removes at least that
    // character, so the loop ends. Tags from the palette go straight to `result` and aren't
    // searched for markup again.
    while (!text.empty()) {
        std::size_t start = text.find('<');
        result += text.substr(0, start);
        if (start == std::string_view::npos) break;
        text.remove_prefix(start);
        bool isClosingTag = text.starts_with("</");
        std::string_view name = text.substr(isClosingTag ? 2 : 1);
        name = name.substr(
            0, static_cast<std::size_t>(std::ranges::find_if_not(name, IsTagCharacter) - name.begin()));
        // Counts the brackets and the slash too: "</Gold>" has 4 + 3 = 7 characters, so ">" must
        // be at index 6. Comparing with the size first prevents reading past the end of a text
        // that stops after "<Gold".
        std::size_t tagLength = name.size() + (isClosingTag ? 3 : 2);
        std::optional<TextMarkupEnum> markup;
        if (!name.empty() && tagLength <= text.size() && text[tagLength - 1] == '>')
            markup = ParseMarkup(name);
        const MarkupTags* tags = markup ? TryGetTags(*markup) : nullptr;
        if (tags) {
            result += isClosingTag ? tags->GetCloseTags() : tags->GetOpenTags();
            text.remove_prefix(tagLength);
        } else {
            // Only the bracket is copied, and the rest is read again as ordinary text. Tags that
            // the palette doesn't know thus stay as they are, and in "<<Gold>" the second bracket
            // can still start a tag.
            result += '<';
            text.remove_prefix(1);
        }
    }
    return result;
}

std::vector<TextPalette::MarkupTags> TextPalette::GetMarkupElements() const {
    std::vector<MarkupTags> elements;
    for (TextMarkupEnum markup : EnumValues<TextMarkupEnum>()) {
        if (markup != TextMarkupEnum::None && !TryGetTags(markup)) elements.emplace_back().Markup = markup;
    }
    elements.insert(elements.end(), Palette.begin(), Palette.end());
    return elements;
}

}  // namespace Quarro::Utils::TextFormatting

namespace Quarro::Core::Databases {

REGISTER_ASSET(TextPaletteDatabase, "Databases/TextPaletteDatabase");

TextPaletteDatabase::Item TextPaletteDatabase::GetItem(Utils::TextFormatting::PaletteTypeEnum type) {
    Item palette = Instance()->First([type](const auto& palette) { return palette.Type() == type; });
    // The substitute's `Type()` is `LightBackground`, whichever type was asked for.
    return palette ? palette : std::make_shared<const Utils::TextFormatting::TextPalette>();
}

TextPaletteDatabase::Item TextPaletteDatabase::GetDefault() {
    return GetItem(Utils::TextFormatting::PaletteTypeEnum::LightBackground);
}

}  // namespace Quarro::Core::Databases
