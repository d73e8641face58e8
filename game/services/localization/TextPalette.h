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
        // Such as "<b>" and "</b>". They lie around the colour.
        std::string OpenTags;
        std::string CloseTags;
    };

    static void Describe(Description<TextPalette>& fields);

    PaletteTypeEnum Type() const { return _type; }
    // Null if this kind looks like any other text here.
    const MarkupTags* TryGetTags(TextMarkupEnum markup) const;

    // The whole text in the look of that kind.
    std::string FormatFullString(std::string_view text, TextMarkupEnum markup) const;
    // Fills the holes of "{0:Collected}/{1}", in which a kind can stand in place of a number format. What
    // reads as a whole number is taken for a kind too, so "{0:00}" adds no zeros here.
    template <class... Arguments>
    std::string Format(std::string_view text, const Arguments&... arguments) const {
        return FormatList(text, {FormatArgument(arguments)...},
                          [this](const FormatArgument& argument, std::string_view specifier) {
                              return FormatOne(argument, specifier);
                          });
    }
    // Puts this palette's tags in place of "<Gold>" and "</Gold>".
    std::string FormatRichText(std::string_view text) const;

    // For an editor's list: what has no entry yet, then the entries.
    std::vector<MarkupTags> GetMarkupElements() const;

    std::vector<MarkupTags> Palette;

private:
    std::string FormatOne(const FormatArgument& argument, std::string_view specifier) const;

    PaletteTypeEnum _type = PaletteTypeEnum::LightBackground;
};

}  // namespace Quarro::Utils::TextFormatting

namespace Quarro::Core::Databases {

class TextPaletteDatabase
    : public IdentifiableDatabaseSingleton<TextPaletteDatabase, Utils::TextFormatting::TextPalette> {
public:
    using Item = std::shared_ptr<const Utils::TextFormatting::TextPalette>;

    // An empty one if there is none for that background: then all texts look alike.
    static Item GetItem(Utils::TextFormatting::PaletteTypeEnum type);
    // The one for light backgrounds.
    static Item GetDefault();
};

}  // namespace Quarro::Core::Databases
