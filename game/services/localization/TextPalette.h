#pragma once

#include "engine/base/Color.h"
#include "engine/base/Format.h"
#include "game/app/databases/IdentifiableDatabaseSingleton.h"
#include "game/services/localization/TextMarkupEnum.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace Quarro::Utils::TextFormatting {

NAMED_ENUM(PaletteTypeEnum, LightBackground = 0, DarkBackground = 1)

// How each kind of markup looks on one kind of background. An asset.
class TextPalette : public IdentifiableScriptable {
public:
    struct MarkupTags {
        static void Describe(Description<MarkupTags>& fields);
        std::string GetOpenTags() const;
        std::string GetCloseTags() const;

        TextMarkupEnum Markup = TextMarkupEnum::None;
        bool OverrideColor = false;
        Engine::Color Color;
        // Further tags, such as "<b>" and "</b>". They are written around the colour tags.
        std::string OpenTags;
        std::string CloseTags;
    };

    static void Describe(Description<TextPalette>& fields);

    PaletteTypeEnum Type() const { return _type; }
    // Null if the palette has no entry for this markup.
    const MarkupTags* TryGetTags(TextMarkupEnum markup) const;

    // Puts the text between the tags of this markup. Returns it unchanged if the palette has none.
    std::string FormatFullString(std::string_view text, TextMarkupEnum markup) const;
    // Fills placeholders, such as those in "{0:Collected}/{1}". What follows a colon is either a kind of
    // markup or a number format. A whole number always counts as markup, so "{0:00}" doesn't add zeros.
    template <class... Arguments>
    std::string Format(std::string_view text, const Arguments&... arguments) const {
        return FillPlaceholders(text, {FormatArgument(arguments)...},
                                [this](const FormatArgument& argument, std::string_view specifier) {
                                    return FormatPlaceholder(argument, specifier);
                                });
    }
    // Replaces markup in the text, such as "<Gold>" and "</Gold>", with this palette's tags.
    std::string FormatRichText(std::string_view text) const;

    // Returns the list that an external editor shows: first an empty entry for each markup that the palette
    // lacks, then the palette's own entries.
    std::vector<MarkupTags> GetMarkupElements() const;

    std::vector<MarkupTags> Palette;

private:
    std::string FormatPlaceholder(const FormatArgument& argument, std::string_view specifier) const;

    PaletteTypeEnum _type = PaletteTypeEnum::LightBackground;
};

}  // namespace Quarro::Utils::TextFormatting

namespace Quarro::Core::Databases {

class TextPaletteDatabase
    : public IdentifiableDatabaseSingleton<TextPaletteDatabase, Utils::TextFormatting::TextPalette> {
public:
    using Item = std::shared_ptr<const Utils::TextFormatting::TextPalette>;

    // Returns an empty palette if there is none for that background: all text then looks alike.
    static Item GetItem(Utils::TextFormatting::PaletteTypeEnum type);
    // Returns the palette for light backgrounds.
    static Item GetDefault();
};

}  // namespace Quarro::Core::Databases
