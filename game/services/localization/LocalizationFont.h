#pragma once

#include "engine/data/AssetField.h"
#include "engine/graphics/Font.h"
#include "engine/graphics/TextStyle.h"
#include "game/Namespaces.h"

#include <memory>
#include <string_view>
#include <vector>

namespace Corvane::SDK::Localization {

// A text style, such as "outlined". Each font can have its own material for it. The asset is empty: it only
// identifies the style.
struct FontStyle {
    static void Describe(Description<FontStyle>&) {}
};

// A font for one or more languages, with its materials for text styles. An asset.
class LocalizationFont {
public:
    using Material = std::shared_ptr<const TextLook>;

    struct StyleMaterialPair {
        static void Describe(Description<StyleMaterialPair>& fields);
        std::shared_ptr<const FontStyle> Style;
        AssetRef<TextLook> MaterialReference;
        LocalizationFont::Material Material;
    };

    static void Describe(Description<LocalizationFont>& fields);

    // Loads the font and its materials, so that the first text in this font doesn't have to wait for them.
    // Anything that can't be loaded is logged and stays null.
    void Load();

    // Null before `Load`.
    const std::shared_ptr<const Font>& FontAsset() const { return _fontAsset; }
    // The font size, relative to the label's original one.
    float Scale() const { return _scale; }

    // Returns this font's material for the same text style as `material`, which belongs to `font`. Null if
    // there is none: the label can then keep its material, which works with any font.
    Material GetSimilarMaterial(const Material& material, const LocalizationFont& font) const;
    std::shared_ptr<const FontStyle> StyleByMaterial(const Material& material) const;
    Material MaterialByStyle(const std::shared_ptr<const FontStyle>& style) const;
    // Whether both materials have the same name.
    static bool CompareMaterialByContent(const Material& left, const Material& right);

private:
    AssetRef<Font> _fontAssetReference;
    float _scale = 1;
    std::vector<StyleMaterialPair> _styles;
    std::shared_ptr<const Font> _fontAsset;
};

}  // namespace Corvane::SDK::Localization
